#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// Turns the sun for each phase of the game.
class LightRotator final : public Component {
public:
    static void Setup() {}
    REFLECT(LightRotator, Component)
};

}  // namespace Mirovane
