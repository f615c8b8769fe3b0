/*
 * Binds the cannon template to CannonAnimation and lists the fields that are open to reflection.
 */
#pragma once
#include "game/base/Game.h"
#include "game/shooting/CannonAnimation.h"
#include "meta/Cannon.h"

namespace Mirovane {

class Cannon final : public Modules::Meta::Cannon<CannonAnimation> {
    REFLECT(Cannon, Component, grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, animation, physicsRoot)
};

}  // namespace Mirovane
