/*
 * On waking, the room looks up the tester and the character among its children, and the camera
 * takes its anchor from the room.
 */
#include "game/powermeter/PowerMeterRoomController.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"

namespace Mirovane::PowerMeter {

void PowerMeterRoomController::OnWake() {
    powerMeter = GetComponentInChildren<PowerMeterController>(true);
    character = GetComponentInChildren<PowerMeterCharacterController>(true);
}

}  // namespace Mirovane::PowerMeter

namespace Mirovane {

void PowerMeterCameraController::OnWake() {
    // The room must be on the same object. Its OnWake does not set the anchor, so the anchor does
    // not depend on which of the two wakes first.
    Prepare(GetComponent<PowerMeter::PowerMeterRoomController>()->CameraAnchor(),
            ServicesHub::Instance().AssetServices().PowerMeter().InstantiateCameraBackground(), {0, -4.2f, 10});
}

}  // namespace Mirovane
