/*
 * Turns a drag across the viewport into a level move through the world, and forgets any earlier
 * touch when enabled.
 */
#include "uikit/templates/builder/BuilderCameraScrollController.h"

namespace Modules::UiKit::Builder {

void BuilderCameraScrollController::OnEnable() {
    CameraScrollController::OnEnable();
    isTouchingNow = false;
    ListenToTouches();
}

Vector3 BuilderCameraScrollController::WorldMove(const Vector2& viewportMove) const {
    Vector3 right = park->ParkCamera().GetTransform().Right();
    // Without its height the vector is shorter than 1, so it is normalized again below.
    right.y = 0;
    right = Normalized(right);
    const Vector3 forward = glm::cross(right, Up);
    const float width = park->Scrolling().WidthSensitivity();
    return (right * viewportMove.x + forward * (viewportMove.y / park->ParkCamera().Aspect())) * -width;
}

}  // namespace Modules::UiKit::Builder
