#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// Follows what is being ground.
class GrindingCameraController final : public Component {
    REFLECT(GrindingCameraController, Component)
};

}  // namespace Mirovane
