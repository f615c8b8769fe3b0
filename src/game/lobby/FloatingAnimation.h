#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Drifts away a little and back, in a new direction each time. Currently unused.
class FloatingAnimation final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Float();
    REFLECT(FloatingAnimation, Component)
};

}  // namespace Mirovane::Lobby
