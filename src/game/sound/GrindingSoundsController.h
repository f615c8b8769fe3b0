#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// The sounds of grinding.
class GrindingSoundsController final : public Component {
    REFLECT(GrindingSoundsController, Component)
};

}  // namespace Mirovane
