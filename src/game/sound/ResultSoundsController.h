#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// The sounds when a level is over.
class ResultSoundsController final : public Component {
    REFLECT(ResultSoundsController, Component)
};

}  // namespace Mirovane
