/*
 * Gives access to the parts of the tester's room and declares the camera controller that goes with
 * it. The room finds two of its parts itself on waking, while the anchor comes from outside its
 * code.
 */
#pragma once
#include "game/camera/RewardSceneCamera.h"
#include "game/powermeter/PowerMeterCharacterController.h"
#include "game/powermeter/PowerMeterController.h"

namespace Mirovane::PowerMeter {

/// The tent with the strength tester and the strong man.
class PowerMeterRoomController final : public Component {
public:
    Transform* CameraAnchor() const { return cameraAnchor; }
    // Null until OnWake has run, as is Character().
    PowerMeterController* PowerMeter() const { return powerMeter; }
    PowerMeterCharacterController* Character() const { return character; }

protected:
    void OnWake() override;

private:
    // The one field named in REFLECT; the two below are filled by OnWake.
    Ref<Transform> cameraAnchor;
    Ref<PowerMeterController> powerMeter;
    Ref<PowerMeterCharacterController> character;

    REFLECT(PowerMeterRoomController, Component, cameraAnchor)
};

}  // namespace Mirovane::PowerMeter

namespace Mirovane {

class PowerMeterCameraController final : public RewardSceneCamera {
protected:
    void OnWake() override;

private:
    REFLECT(PowerMeterCameraController, RewardSceneCamera)
};

}  // namespace Mirovane
