#pragma once
#include "game/core/Game.h"
#include "game/core/LevelTypes.h"
#include "game/gameplay/TargetDef.h"
#include "game/presentation/cameras/CameraMotionBase.h"

namespace Mirovane {

/// The arrow of the power bar.
class CannonPower final : public Component {
public:
    float Power() const { return 0; }

private:
    REFLECT(CannonPower, Component)
};

/// The cannon's part of a level: loads it, aims, fires and follows the shot.
class ShootingGalleryController final : public Component {
public:
    Mirovane::TargetsInfo* TargetsInfo() const { return targetsInfo.get(); }
    Mirovane::CannonPower* CannonPower() const { return nullptr; }
    CameraMotionBase* SetCamera(ShootingGalleryCameraMode) { return nullptr; }
    void StartCannonShot() {}

private:
    std::unique_ptr<Mirovane::TargetsInfo> targetsInfo;
    REFLECT(ShootingGalleryController, Component)
};

}  // namespace Mirovane
