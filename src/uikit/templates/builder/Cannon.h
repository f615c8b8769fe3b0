#pragma once
#include "meta/Cannon.h"
#include "uikit/templates/builder/CannonAnimation.h"

namespace Modules::UiKit::Builder {

/// The parts of a decorative cannon.
class Cannon final : public Meta::Cannon<CannonAnimation> {
    REFLECT(Cannon, Component, grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, physicsRoot, animation)
};

}  // namespace Modules::UiKit::Builder
