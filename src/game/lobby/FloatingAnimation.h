#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Drifts a little way off and back, every time in another direction.
class FloatingAnimation final : public Component {
protected:
    void OnWake() override { Float(); }
    void OnDestroy() override;

private:
    void Float();
    REFLECT(FloatingAnimation, Component)
};

}  // namespace Mirovane::Lobby
