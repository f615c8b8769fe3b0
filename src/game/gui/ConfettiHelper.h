#pragma once
#include "engine/base/Log.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"

namespace Mirovane {

class ConfettiHelper {
public:
    /// Over the whole screen, for a level that went well.
    static void Show() {
        Transform* root = &GameManager::Instance()->GuiRoot()->GetTransform();
        // The level ends without it, too.
        Guarded("Confetti", nullptr, [&] { Destroy(&Assets::Create<Transform>(Paths::Vfx::ConfettiTargets, root)->Owner(), 4); });
    }
};

}  // namespace Mirovane
