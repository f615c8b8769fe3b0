#pragma once
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

/// Where a follow camera stands around the shot.
struct CameraFollowDistantlyConfig {
    Vector3 InitialOffset;
    Vector3 InitialRotationOffset;
    Vector3 EndTargetOffset;

    REFLECT_RECORD(CameraFollowDistantlyConfig, InitialOffset, InitialRotationOffset, EndTargetOffset)
};

namespace ShootingGalleryCameraModeExtension {
/// Modes made of several follow cameras in a row.
const std::vector<ShootingGalleryCameraMode>& CombinedModes();
/// Every other mode that follows the shot.
const std::vector<ShootingGalleryCameraMode>& FollowDistantlyModes();
bool IsCombined(ShootingGalleryCameraMode mode);
bool IsFollowDistantly(ShootingGalleryCameraMode mode);
}  // namespace ShootingGalleryCameraModeExtension

}  // namespace Mirovane

namespace Mirovane::Data {

/// The shaking of the camera while the grinder cuts.
class GrindingShake {
public:
    float Duration() const { return duration; }
    float Amplitude() const { return amplitude; }
    int Vibrato() const { return vibrato; }
    /// Frames since the shake began before a frame without a cut ends it.
    int StopFramesDelay() const { return stopFramesDelay; }

private:
    float duration = 0;
    float amplitude = 0;
    int vibrato = 0;
    int stopFramesDelay = 0;

    REFLECT_RECORD(GrindingShake, duration, amplitude, vibrato, stopFramesDelay)
};

class CameraData final : public Asset {
public:
    using Configs = OrderedMap<ShootingGalleryCameraMode, CameraFollowDistantlyConfig>;

    const Data::GrindingShake& GrindingShake() const { return grindingShake; }
    const Gradient& FunFairBackgroundGradient() const { return funFairBackgroundGradient; }
    const CameraFollowDistantlyConfig& GetFollowDistantlyConfig(ShootingGalleryCameraMode mode) const { return configs.at(mode); }
    const std::vector<CameraFollowDistantlyConfig>& GetFollowDistantlyCombinedConfig(ShootingGalleryCameraMode mode) const {
        return combinedConfigs.at(mode);
    }
    /// Every single mode has its entry, and no combined one.
    static bool ValidateConfigs(const Configs& newConfigs);
    const Configs& AllConfigs() const { return configs; }

private:
    Configs configs;
    OrderedMap<ShootingGalleryCameraMode, std::vector<CameraFollowDistantlyConfig>> combinedConfigs;
    Data::GrindingShake grindingShake;
    Gradient funFairBackgroundGradient;

    REFLECT(CameraData, Asset, configs, combinedConfigs, grindingShake, funFairBackgroundGradient)
};

}  // namespace Mirovane::Data
