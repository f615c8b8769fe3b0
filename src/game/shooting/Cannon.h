#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Recoils when it shoots. Its clips tell when the charge begins and when the shot leaves the barrel.
class CannonAnimation final : public Component {
public:
    void PlayShotAnimations(const Action& callback);

    // Events of the shot's clip.
    void ShotStart();
    void ShotEnd();

protected:
    void OnWake() override { powerVfxRoot->SetActive(false); }

private:
    Ref<Animator> animator;
    Ref<Transform> shotVfxRoot;
    Ref<SceneObject> powerVfxRoot;  // while the charge burns
    Action shotCallback;

    REFLECT_METHODS(ShotStart, ShotEnd)
    REFLECT(CannonAnimation, Component, animator, shotVfxRoot, powerVfxRoot)
};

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
