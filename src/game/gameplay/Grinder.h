#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// What grinds.
class Grinder final : public Component {
    REFLECT(Grinder, Component)
};

}  // namespace Mirovane
