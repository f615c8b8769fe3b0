#pragma once
#include "engine/render/Material.h"
#include "game/base/SkinTypes.h"

namespace Mirovane::Data {

/// Grinding settings of one type of object.
class GrindableAssetData final : public Asset {
public:
    Mirovane::GrindableType GrindableType() const { return grindableType; }
    Material* SliceMaterial() const { return sliceMaterial; }
    const std::string& PartsVfxPath() const { return partsVfxPath; }
    bool ShouldPlaySparksAndSmokeVfx() const { return shouldPlaySparksAndSmokeVfx; }
    /// Distance of the limit from the tip, as a fraction of the mesh's height.
    float GrindLimitHeightRatio() const { return grindLimitHeightRatio; }
    /// The removed volume that counts as fully ground, in mesh units like the two below.
    float VolumeToCut() const { return volumeToCut; }
    float ManualVolumeToSave() const { return manualVolumeToSave; }
    float AutoRotateAndTiltVolumeToSave() const { return autoRotateAndTiltVolumeToSave; }
    /// Total progress from which lifting the finger ends the grinding.
    float AutoLaunchProgress() const { return autoLaunchProgress; }
    float ManualMaxAttackAngle() const { return manualMaxAttackAngle; }
    /// The tilt at which grinding ends automatically, in degrees.
    float AutoAttackAngleLimit() const { return autoAttackAngleLimit; }
    float HintPower() const { return hintPower; }
    float HintSafeArea() const { return hintSafeArea; }
    Color LimitLineUpperBlinkColor() const { return limitLineUpperBlinkColor; }
    /// Writes the stored colour even if it returns false.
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

}  // namespace Mirovane::Data
