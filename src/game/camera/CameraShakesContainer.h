#pragma once
#include "engine/render/Camera.h"
#include "engine/tween/Tween.h"
#include "game/base/Game.h"

namespace Mirovane {

class IUaService;

/// All that shakes a camera.
///
/// It stands between the camera and the world: whoever leads the camera moves the shakes root, and shakes
/// move the camera a little under it. So neither ever gets into the other's way.
class CameraShakesContainer final : public Component {
public:
    /// At the top of the scene, above the camera.
    Transform* ShakesRoot() const;

    // One at a time: a new one ends the last. They wait for nobody while an endless shake runs.
    void Shake(float duration, const Vector3& strength, int vibrato, float randomness);
    void Punch(float duration, const Vector3& punch, int vibrato, float elasticity);

    /// Shakes of the given duration, one after the other.
    void BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness);
    void EndInfiniteShake();
    void StopAll();

protected:
    void OnWake() override;

private:
    bool CanShake() const;
    void ResetCamera();

    IUaService* uaService = nullptr;
    Ref<Transform> cameraTransform, shakesRoot;
    Tween infiniteShakeTween;

    REFLECT(CameraShakesContainer, Component)
};

namespace CameraExtension {
inline CameraShakesContainer* GetOrAddShakesContainer(Camera& camera) {
    CameraShakesContainer* container = camera.GetComponent<CameraShakesContainer>();
    return container ? container : camera.Owner().AddComponent<CameraShakesContainer>();
}
}  // namespace CameraExtension

}  // namespace Mirovane
