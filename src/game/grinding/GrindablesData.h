/*
 * Holds the tuning values of grinding, which other components read through getters, and a table
 * that leads from a type to its own settings. Most getters return the stored value. The hint power
 * is computed from a curve, and the control sensitivity and the settings of a type are worked out
 * in the source file.
 */
#pragma once
#include "engine/base/Curve.h"
#include "game/base/SkinTypes.h"
#include "game/grinding/GrindableAssetData.h"

namespace Mirovane::Data {

/// Settings shared by all grinding, and the paths of each type's own settings.
class GrindablesData final : public Asset {
public:
    const std::vector<GrindableType>& Order() const { return order; }
    // Throws instead of returning null, which is why GrindingController::ActiveAsset() can
    // dereference the result without a check.
    GrindableAssetData* Get(GrindableType type) const;
    /// From 0 to 1, by the requested tilt minus the safe one.
    float GetHintPower(float angleDifference) const { return Clamp01(hintPowerByAngleDiff.Evaluate(angleDifference)); }
    /// Includes the current remote multiplier.
    float ControlSensitivity() const;
    // From this reported tilt on, lifting the finger ends grinding even if too little was removed.
    float AutoRotateAndTiltAutoLaunchToleranceAngleDeg() const { return autoRotateAndTiltAutoLaunchToleranceAngleDeg; }
    float GrinderCutOffset() const { return grinderCutOffset; }
    float GrinderIdleOffset() const { return grinderIdleOffset; }
    float LimitLineWidth() const { return limitLineWidth; }
    Color LimitLineColor() const { return limitLineColor; }
    Color LimitBlinkColor() const { return limitBlinkColor; }
    float LimitLineUpperBlinkSpeed() const { return limitLineUpperBlinkSpeed; }

private:
    std::vector<GrindableType> order;
    OrderedMap<GrindableType, std::string> grindableAssetDataPaths;
    // Without the remote multiplier: a stored 0.5 with a multiplier of 2 gives an effective 1.
    float controlSensitivity = 0;
    Curve hintPowerByAngleDiff;
    float autoRotateAndTiltAutoLaunchToleranceAngleDeg = 0;
    float grinderCutOffset = 0;
    float grinderIdleOffset = 0;
    float limitLineWidth = 0;
    Color limitLineColor;
    Color limitBlinkColor;
    float limitLineUpperBlinkSpeed = 0;

    REFLECT(GrindablesData, Asset, order, grindableAssetDataPaths, controlSensitivity, hintPowerByAngleDiff,
            autoRotateAndTiltAutoLaunchToleranceAngleDeg, grinderCutOffset, grinderIdleOffset, limitLineWidth, limitLineColor,
            limitBlinkColor, limitLineUpperBlinkSpeed)
};

}  // namespace Mirovane::Data
