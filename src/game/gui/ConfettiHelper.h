#pragma once
#include "engine/base/Log.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

class ConfettiHelper {
public:
    /// Covers the whole screen, for successful levels.
    static void Show() {
        ServicesHub::Instance().Sounds().Play(Sounds::MotionKeys::ConfettiPop);
        Transform* root = &GameManager::Instance()->GuiRoot()->GetTransform();
        // A failure here must not stop the level from ending.
        Guarded("Confetti", nullptr, [&] { Destroy(&Assets::Create<Transform>(Paths::Vfx::ConfettiTargets, root)->Owner(), 4); });
    }
};

}  // namespace Mirovane
