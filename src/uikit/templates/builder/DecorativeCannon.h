#pragma once
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Plays a shot without shooting. Its clips tell when the charge begins and when the shot leaves the barrel.
class CannonAnimation final : public Component {
public:
    /// The callback stays for later shots.
    void PlayShotAnimations(const Action& callback) {
        shotCallback = callback;
        animator->SetTrigger("Shot");
    }
    // Events of the shot's clip.
    void ShotStart() { powerVfxRoot->SetActive(true); }
    void ShotEnd() {
        powerVfxRoot->SetActive(false);
        if (shotVfx) Instantiate(shotVfx.Get(), shotVfxRoot);
        shotCallback.Call();
    }

protected:
    void OnWake() override { powerVfxRoot->SetActive(false); }

private:
    Ref<Animator> animator;
    Ref<Transform> shotVfxRoot;
    Ref<SceneObject> powerVfxRoot, shotVfx;
    Action shotCallback;
    REFLECT_METHODS(ShotStart, ShotEnd)
    REFLECT(CannonAnimation, Component, animator, shotVfxRoot, powerVfxRoot, shotVfx)
};

/// The parts of a cannon that only stands there.
class Cannon final : public Component {
public:
    Transform* GrindableOnShotRoot() const { return grindableOnShotRoot; }
    Transform* RotateYawRoot() const { return rotateYawRoot; }
    Transform* RotatePitchRoot() const { return rotatePitchRoot; }
    CannonAnimation* Animation() const { return animation; }
    Transform* PhysicsRoot() const { return physicsRoot; }

private:
    Ref<Transform> grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, physicsRoot;
    Ref<CannonAnimation> animation;
    REFLECT(Cannon, Component, grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, physicsRoot, animation)
};

/// Stands beside an animator, so that what a judge's clips call always finds somebody.
class JudgeAnimationEventSilencer final : public Component {
public:
    void BestEnd() {}
    void GoodEnd() {}
    void BadEnd() {}

private:
    REFLECT_METHODS(BestEnd, GoodEnd, BadEnd)
    REFLECT(JudgeAnimationEventSilencer, Component)
};

}  // namespace Modules::UiKit::Builder
