#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Turns to the judges.
class JudgesCameraController final : public Component {
    REFLECT(JudgesCameraController, Component)
};

}  // namespace Mirovane
