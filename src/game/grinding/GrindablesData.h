#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Material.h"
#include "game/base/SkinTypes.h"

namespace Mirovane::Data {

/// How one kind of thing is ground.
class GrindableAssetData final : public Asset {
public:
    Mirovane::GrindableType GrindableType() const { return grindableType; }
    Material* SliceMaterial() const { return sliceMaterial; }
    const std::string& PartsVfxPath() const { return partsVfxPath; }
    bool ShouldPlaySparksAndSmokeVfx() const { return shouldPlaySparksAndSmokeVfx; }
    /// Depth of the limit below the tip as a share of the mesh's height.
    float GrindLimitHeightRatio() const { return grindLimitHeightRatio; }
    /// Volume whose loss is full correct progress, in mesh units like the two below.
    float VolumeToCut() const { return volumeToCut; }
    float ManualVolumeToSave() const { return manualVolumeToSave; }
    float AutoRotateAndTiltVolumeToSave() const { return autoRotateAndTiltVolumeToSave; }
    /// Sum of progress from which on lifting the finger ends the grinding.
    float AutoLaunchProgress() const { return autoLaunchProgress; }
    float ManualMaxAttackAngle() const { return manualMaxAttackAngle; }
    /// Tilt that ends the grinding by itself, in degrees.
    float AutoAttackAngleLimit() const { return autoAttackAngleLimit; }
    float HintPower() const { return hintPower; }
    float HintSafeArea() const { return hintSafeArea; }
    Color LimitLineUpperBlinkColor() const { return limitLineUpperBlinkColor; }
    /// Writes the stored colour in any case.
    bool TryGetCustomLimitLineColor(Color& color) const {
        color = customLimitLineColor;
        return hasCustomLimitLineColor;
    }

private:
    Mirovane::GrindableType grindableType = Mirovane::GrindableType::None;
    Ref<Material> sliceMaterial;
    std::string partsVfxPath;
    bool shouldPlaySparksAndSmokeVfx = false;
    float grindLimitHeightRatio = 0;
    float volumeToCut = 0;
    float manualVolumeToSave = 0;
    float autoRotateAndTiltVolumeToSave = 0;
    float autoLaunchProgress = 0;
    float manualMaxAttackAngle = 0;
    float autoAttackAngleLimit = 0;
    float hintPower = 1;
    float hintSafeArea = 0;
    Color limitLineUpperBlinkColor;
    bool hasCustomLimitLineColor = false;
    Color customLimitLineColor;

    REFLECT(GrindableAssetData, Asset, grindableType, sliceMaterial, partsVfxPath, shouldPlaySparksAndSmokeVfx, grindLimitHeightRatio,
            volumeToCut, manualVolumeToSave, autoRotateAndTiltVolumeToSave, autoLaunchProgress, manualMaxAttackAngle, autoAttackAngleLimit,
            hintPower, hintSafeArea, limitLineUpperBlinkColor, hasCustomLimitLineColor, customLimitLineColor)
};

/// What all grinding has in common, and where each kind's own settings lie.
class GrindablesData final : public Asset {
public:
    const std::vector<GrindableType>& Order() const { return order; }
    GrindableAssetData* Get(GrindableType type) const;
    /// From 0 to 1, by the requested tilt minus the safe one.
    float GetHintPower(float angleDifference) const { return Clamp01(hintPowerByAngleDiff.Evaluate(angleDifference)); }
    /// Follows the remote multiplier at every call.
    float ControlSensitivity() const;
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
