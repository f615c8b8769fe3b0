/*
 * Gives read access to a cannon's transforms and its animation, which are open to derived classes;
 * the template parameter lets Animation() return the concrete type without a cast.
 */
#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// The parts common to all cannons.
template <class CannonAnimation>
class Cannon : public Component {
public:
    Transform* GrindableOnShotRoot() const { return grindableOnShotRoot; }
    Transform* RotateYawRoot() const { return rotateYawRoot; }
    Transform* RotatePitchRoot() const { return rotatePitchRoot; }
    CannonAnimation* Animation() const { return animation; }
    Transform* PhysicsRoot() const { return physicsRoot; }

protected:
    Ref<Transform> grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, physicsRoot;
    Ref<CannonAnimation> animation;
};

}  // namespace Modules::Meta
