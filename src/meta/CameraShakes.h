#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Modules::Meta {

using namespace Engine;

/// Shakes the camera that it is attached to.
///
/// The camera's parent is the shakes root: code that moves the camera moves that root, while shakes move the camera
/// itself, so that neither interferes with the other.
class CameraShakes : public Component {
public:
    Transform* ShakesRoot() const;

    // A new shake replaces the current one. Ignored during an endless shake.
    void Shake(float duration, const Vector3& strength, int vibrato, float randomness);
    void Punch(float duration, const Vector3& punch, int vibrato, float elasticity);

    /// Repeats shakes of the given duration.
    void BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness);
    void EndInfiniteShake();
    void StopAll();

protected:
    explicit CameraShakes(TweenClock clock) : clock(clock) {}
    /// Creates the shakes root at the camera's position, and makes it the camera's parent.
    void CreateShakesRoot(Transform* parent);
    virtual bool CanShake() const { return infiniteShakeTween.IsEmpty(); }

    Ref<Transform> shakesRoot;

private:
    void ResetCamera();

    TweenClock clock;
    Tween infiniteShakeTween;
};

}  // namespace Modules::Meta
