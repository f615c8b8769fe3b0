/*
 * Supplies a camera with a component that shakes it, adding one on first request.
 */
#pragma once
#include "engine/render/Camera.h"
#include "meta/CameraShakes.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Shakes the builder's camera, regardless of the time scale.
class CameraShakesContainer final : public Meta::CameraShakes {
public:
    CameraShakesContainer() : CameraShakes(TweenClock::Unscaled) {}
    void SetShakesRoot(Transform* value) { shakesRoot = value; }

protected:
    // Passes on the parent of this transform, so the camera must already be in its place in the
    // hierarchy when the component wakes.
    void OnWake() override { CreateShakesRoot(GetTransform().Parent()); }

private:
    REFLECT(CameraShakesContainer, Component)
};

struct CameraExtension {
    // Repeated calls for one camera return the same container.
    static CameraShakesContainer* GetOrAddShakesContainer(Camera& camera) {
        CameraShakesContainer* container = camera.GetComponent<CameraShakesContainer>();
        return container ? container : camera.Owner().AddComponent<CameraShakesContainer>();
    }
};

}  // namespace Modules::UiKit::Builder
