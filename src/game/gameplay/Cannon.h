/*
 * Gives code that handles a cannon one set of attachment points and its animation, whatever the
 * model. The references have no setters and are exposed through the REFLECT list; the getters only
 * hand them out.
 */
#pragma once
#include "game/core/Game.h"

namespace Mirovane {

class CannonAnimation;

/// The parts of a cannon, whatever it looks like.
class Cannon final : public Component {
public:
    Transform* GrindableOnShotRoot() const { return grindableOnShotRoot; }
    Transform* RotateYawRoot() const { return rotateYawRoot; }
    Transform* RotatePitchRoot() const { return rotatePitchRoot; }
    CannonAnimation* Animation() const { return animation; }
    Transform* PhysicsRoot() const { return physicsRoot; }

private:
    // Yaw and pitch have separate roots, so each can be turned without touching the other.
    Ref<Transform> grindableOnShotRoot, rotateYawRoot, rotatePitchRoot;
    Ref<CannonAnimation> animation;
    Ref<Transform> physicsRoot;

    REFLECT(Cannon, Component, grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, animation, physicsRoot)
};

/// Recoils when it shoots.
class CannonAnimation final : public Component {
    REFLECT(CannonAnimation, Component)
};

}  // namespace Mirovane
