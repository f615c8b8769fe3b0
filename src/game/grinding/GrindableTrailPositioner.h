#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Keeps the trail behind its object as seen from the camera, at a fixed distance and height.
class GrindableTrailPositioner final : public Component {
protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    Ref<Transform> grindableTransform;
    Ref<Transform> cameraTransform;

    REFLECT(GrindableTrailPositioner, Component, grindableTransform, cameraTransform)
};

}  // namespace Mirovane
