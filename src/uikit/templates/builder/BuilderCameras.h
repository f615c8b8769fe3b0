#pragma once
#include "engine/tween/Tween.h"
#include "meta/CameraController.h"
#include "meta/CameraScrollController.h"
#include "meta/FreeLookCameraController.h"
#include "meta/FreeLookTarget.h"
#include "meta/ScrollZone.h"
#include "uikit/GradientBackground.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using BuilderFreeLookTarget = Meta::FreeLookTarget;
using BuilderScrollZone = Meta::ScrollZone;

/// Flies the camera of the builder's world, and has its sky painted behind it.
class BuilderCameraController final : public Meta::CameraController {
protected:
    void OnEnable() override;

private:
    Ref<GradientBackground> gradientBackground;
    REFLECT(BuilderCameraController, Meta::CameraController)
};

/// Drags along the camera's own directions. What a finger does while it is switched off is none of its business.
class BuilderCameraScrollController final : public Meta::CameraScrollController {
protected:
    void OnWake() override { park = &Meta::IPark::Of(*this); }
    void OnEnable() override;
    Vector3 WorldMove(const Vector2& viewportMove) const override;

private:
    REFLECT(BuilderCameraScrollController, Meta::CameraScrollController)
};

class BuilderFreeLookCameraController final : public Meta::FreeLookCameraController {
protected:
    Meta::CameraScrollController* AddScrollController() override { return Owner().AddComponent<BuilderCameraScrollController>(false); }

private:
    REFLECT(BuilderFreeLookCameraController, Meta::FreeLookCameraController)
};

/// Stands between the camera and its parent: whoever leads the camera moves the shakes root, shakes move the camera
/// under it. They go on while the game's time stands still.
class CameraShakesContainer final : public Component {
public:
    Transform* ShakesRoot() const;
    void SetShakesRoot(Transform* value) { shakesRoot = value; }
    // Nothing happens while an endless shake runs.
    void Shake(float duration, const Vector3& strength, int vibrato, float randomness);
    void Punch(float duration, const Vector3& punch, int vibrato, float elasticity);
    void BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness);
    void EndInfiniteShake();
    void StopAll();

protected:
    void OnWake() override;

private:
    void Prepare();

    Ref<Transform> cameraTransform, shakesRoot;
    Tween infiniteShakeTween;
    REFLECT(CameraShakesContainer, Component)
};

struct CameraExtension {
    static CameraShakesContainer* GetOrAddShakesContainer(Camera& camera) {
        CameraShakesContainer* container = camera.GetComponent<CameraShakesContainer>();
        return container ? container : camera.Owner().AddComponent<CameraShakesContainer>();
    }
};

}  // namespace Modules::UiKit::Builder
