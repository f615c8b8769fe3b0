#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Modules::Meta {

using namespace Engine;

/// All that shakes a camera.
///
/// It stands between the camera and the world: whoever leads the camera moves the shakes root, and shakes
/// move the camera a little under it. So neither ever gets into the other's way.
class CameraShakes : public Component {
public:
    Transform* ShakesRoot() const;

    // One at a time: a new one ends the last. They wait for nobody while an endless shake runs.
    void Shake(float duration, const Vector3& strength, int vibrato, float randomness);
    void Punch(float duration, const Vector3& punch, int vibrato, float elasticity);

    /// Shakes of the given duration, one after the other.
    void BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness);
    void EndInfiniteShake();
    void StopAll();

protected:
    explicit CameraShakes(TweenClock clock) : clock(clock) {}
    void PutRootUnder(Transform* parent);
    virtual bool CanShake() const { return infiniteShakeTween.IsEmpty(); }

    Ref<Transform> shakesRoot;

private:
    void ResetCamera();

    TweenClock clock;
    Tween infiniteShakeTween;
};

}  // namespace Modules::Meta
