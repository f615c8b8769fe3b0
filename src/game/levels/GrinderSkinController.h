#pragma once
#include "game/base/Game.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

/// Creates the player's grinder in the level.
class GrinderSkinController final : public Component {
protected:
    void OnWake() override;

private:
    Ref<Transform> grinderRoot;
    GrinderSkinType defaultGrinderSkin = GrinderSkinType::None;
    REFLECT(GrinderSkinController, Component, grinderRoot, defaultGrinderSkin)
};

}  // namespace Mirovane
