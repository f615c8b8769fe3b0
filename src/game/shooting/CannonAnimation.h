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

}  // namespace Mirovane
