#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/levels/LevelController.h"
#include "game/shooting/AimControllers.h"
#include "game/shooting/CannonAngle.h"
#include "game/shooting/CannonPower.h"
#include "game/shooting/ICannonBar.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

class CameraMotionBase;
class IShotPhysics;

/// The cannon's part of a level: loading, aiming, firing, and the camera that follows the shot. It doesn't
/// decide when the level ends.
class ShootingGalleryController final : public Component {
public:
    /// Sets the camera for the shot, replacing any other. It stays disabled until the shot leaves the barrel.
    CameraMotionBase* SetCamera(ShootingGalleryCameraMode mode);
    void DisposeCameraMotion();
    /// Throws an invalid-operation error if the cannon is already loaded.
    void LoadCannon(IShotPhysics* shotPhysics);
    /// Uses the bar's value as the aim. Throws an invalid-operation error if the cannon is empty or already firing.
    void StartCannonShot();
    /// For use between shots: a loaded cannon can't fire without it.
    void DisposeAimController();

    Mirovane::TargetsInfo* TargetsInfo() const { return targetsInfo.get(); }
    // Exactly one of the two bars exists.
    Mirovane::CannonPower* CannonPower() const { return cannonPower; }
    Mirovane::CannonAngle* CannonAngle() const { return cannonAngle; }
    ICannonBar& GetActiveCannonBar() const;
    /// From the tap until the shot leaves the barrel.
    bool IsPlayingShotAnimation() const { return isPlayingShotAnimation; }
    bool IsCannonLoaded() const { return loadedShotPhysics != nullptr; }

protected:
    void OnWake() override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    void ShootCannon();
    void ReleaseShot();
    void ShootEvents_OnShootFinished(const ShootFinishEventInfo& info);
    AimZone GetAimZone() const;

    Ref<LevelController> activeLevel;
    Ref<LevelAnchors> anchors;
    IGameEventService* gameEventService = nullptr;
    IAimController* cannonAimController = nullptr;
    Quaternion startPitchRotation;
    Matrix4 cannonPhysicsRootToShotCameraMatrix;  // camera pose before the shot, relative to where shots start
    Ref<CameraMotionBase> cameraMotion;
    IShotPhysics* loadedShotPhysics = nullptr;
    Ref<Mirovane::CannonPower> cannonPower;
    Ref<Mirovane::CannonAngle> cannonAngle;
    std::unique_ptr<Mirovane::TargetsInfo> targetsInfo = std::make_unique<Mirovane::TargetsInfo>(std::vector<TargetDef*>{});
    bool isPlayingShotAnimation = false;

    REFLECT(ShootingGalleryController, Component)
};

}  // namespace Mirovane
