#pragma once
#include "game/base/Game.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

class Cannon;

/// Creates the player's cannon in the level, before any gameplay component wakes.
class CannonSkinController final : public Component {
public:
    Mirovane::Cannon* Cannon() const { return cannon; }

protected:
    void OnWake() override;

private:
    Ref<Transform> canonRoot;
    CannonSkinType defaultCannonSkin = CannonSkinType::None;  // None: the player's own
    Ref<Mirovane::Cannon> cannon;
    REFLECT(CannonSkinController, Component, canonRoot, defaultCannonSkin)
};

}  // namespace Mirovane
