#pragma once
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

/// A follow camera's position relative to the shot.
struct CameraFollowDistantlyConfig {
    Vector3 InitialOffset;
    Vector3 InitialRotationOffset;
    Vector3 EndTargetOffset;

    REFLECT_RECORD(CameraFollowDistantlyConfig, InitialOffset, InitialRotationOffset, EndTargetOffset)
};

namespace ShootingGalleryCameraModeExtension {
/// Modes that combine several follow cameras.
const std::vector<ShootingGalleryCameraMode>& CombinedModes();
/// All other modes that follow the shot.
const std::vector<ShootingGalleryCameraMode>& FollowDistantlyModes();
bool IsCombined(ShootingGalleryCameraMode mode);
bool IsFollowDistantly(ShootingGalleryCameraMode mode);
}  // namespace ShootingGalleryCameraModeExtension

}  // namespace Mirovane

namespace Mirovane::Data {

/// Camera shake while the grinder cuts.
class GrindingShake {
public:
    float Duration() const { return duration; }
    float Amplitude() const { return amplitude; }
    int Vibrato() const { return vibrato; }
    /// Minimum length of a shake in frames; after that, the first frame without a cut ends it.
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
    /// True if every non-combined mode has an entry, and nothing else has.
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
