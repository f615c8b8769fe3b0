#pragma once
#include "engine/animation/Animator.h"

namespace Modules::Meta {

using namespace Engine;

/// Plays a cannon's shot. Its clip tells when the charge begins and when the shot leaves the barrel.
class CannonAnimation : public Component {
public:
    /// The callback stays for later shots.
    void PlayShotAnimations(const Action& callback);

    // Events of the shot's clip.
    void ShotStart() { powerVfxRoot->SetActive(true); }
    void ShotEnd();

protected:
    void OnWake() override { powerVfxRoot->SetActive(false); }
    virtual void MakeShotVfx(Transform* parent) = 0;

    Ref<Animator> animator;
    Ref<Transform> shotVfxRoot;
    Ref<SceneObject> powerVfxRoot;  // while the charge burns

private:
    Action shotCallback;
    REFLECT_METHODS(ShotStart, ShotEnd)
};

}  // namespace Modules::Meta
