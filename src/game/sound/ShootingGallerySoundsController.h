#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// The sounds of the shooting gallery.
class ShootingGallerySoundsController final : public Component {
    REFLECT(ShootingGallerySoundsController, Component)
};

}  // namespace Mirovane
