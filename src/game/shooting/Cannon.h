#pragma once
#include "game/base/Game.h"
#include "game/shooting/CannonAnimation.h"

namespace Mirovane {

/// The parts of a cannon, whatever it looks like.
class Cannon final : public Component {
public:
    Transform* GrindableOnShotRoot() const { return grindableOnShotRoot; }
    Transform* RotateYawRoot() const { return rotateYawRoot; }
    Transform* RotatePitchRoot() const { return rotatePitchRoot; }
    CannonAnimation* Animation() const { return animation; }
    Transform* PhysicsRoot() const { return physicsRoot; }

private:
    Ref<Transform> grindableOnShotRoot, rotateYawRoot, rotatePitchRoot;
    Ref<CannonAnimation> animation;
    Ref<Transform> physicsRoot;

    REFLECT(Cannon, Component, grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, animation, physicsRoot)
};

}  // namespace Mirovane
