#pragma once
#include "game/core/GameManager.h"
#include "game/core/Paths.h"
#include "game/core/services/AssetServices.h"

namespace Mirovane {

class ConfettiHelper {
public:
    /// Over the whole screen, for a level that went well.
    static void Show() {
        Transform* root = &GameManager::Instance()->GuiRoot()->GetTransform();
        Destroy(&Assets::Create<Transform>(Paths::Vfx::ConfettiTargets, root)->Owner(), 4);
    }
};

}  // namespace Mirovane
