#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// Moves the targets of a minigun level past the cannon.
class MinigunTargetsMoveController final : public Component {
    REFLECT(MinigunTargetsMoveController, Component)
};

}  // namespace Mirovane
