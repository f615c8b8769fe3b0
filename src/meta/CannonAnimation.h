#pragma once
#include "engine/animation/Animator.h"

namespace Modules::Meta {

using namespace Engine;

/// Plays a cannon's shot. The clip determines when charging starts and when the shot is fired.
class CannonAnimation : public Component {
public:
    /// The callback is called whenever the clip fires.
    void PlayShotAnimations(const Action& callback);

    // Called by the clip.
    void ShotStart() { powerVfxRoot->SetActive(true); }
    void ShotEnd();

protected:
    void OnWake() override { powerVfxRoot->SetActive(false); }
    virtual void MakeShotVfx(Transform* parent) = 0;

    Ref<Animator> animator;
    Ref<Transform> shotVfxRoot;
    Ref<SceneObject> powerVfxRoot;  // visible while charging

private:
    Action shotCallback;
    REFLECT_METHODS(ShotStart, ShotEnd)
};

}  // namespace Modules::Meta
