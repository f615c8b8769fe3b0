#include "game/base/AbTestData.h"

#include "framework/Services.h"

namespace Mirovane {

AbTestData& GetAbTestData() { return *Modules::General::Services::AbTestService()->GetTestData<AbTestData>(); }

InputMode ControlModeExtension::GetInputMode(ControlMode controlMode) {
    switch (controlMode) {
        case ControlMode::InvisibleStick:
        case ControlMode::AutoRotate:
        case ControlMode::AutoRotateAndTilt:
            return InputMode::InvisibleStick;
        case ControlMode::VisibleStick:
            return InputMode::VisibleStick;
        default:
            return InputMode::None;
    }
}

GrindingMode ControlModeExtension::GetGrindingMode(ControlMode controlMode) {
    switch (controlMode) {
        case ControlMode::InvisibleStick:
        case ControlMode::VisibleStick:
            return GrindingMode::Manual;
        case ControlMode::AutoRotate:
            return GrindingMode::AutoRotate;
        case ControlMode::AutoRotateAndTilt:
            return GrindingMode::AutoRotateAndTilt;
        default:
            return GrindingMode::None;
    }
}

std::string ControlModeExtension::GetRussian(ControlMode controlMode) {
    switch (controlMode) {
        case ControlMode::None:
            return "Выключено";
        case ControlMode::InvisibleStick:
            return "Невидимый джойстик";
        case ControlMode::VisibleStick:
            return "Видимый джойстик";
        case ControlMode::AutoRotate:
            return "Автовращение";
        case ControlMode::AutoRotateAndTilt:
            return "Автовращение и автонаклон";
    }
    throw ArgumentOutOfRangeError("controlMode");
}

}  // namespace Mirovane
