#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// Turns to the judges.
class JudgesCameraController final : public Component {
    REFLECT(JudgesCameraController, Component)
};

}  // namespace Mirovane
