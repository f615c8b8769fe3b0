#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// Watches the cannon and its shot.
class ShootingGalleryCameraController final : public Component {
    REFLECT(ShootingGalleryCameraController, Component)
};

}  // namespace Mirovane
