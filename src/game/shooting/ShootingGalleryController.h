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

/// The cannon's part of a level: loads it, aims, fires and lets the camera follow the shot. When a level
/// ends is not its business.
class ShootingGalleryController final : public Component {
public:
    /// The camera that will follow the shot in place of any other. It waits until the shot leaves the barrel.
    CameraMotionBase* SetCamera(ShootingGalleryCameraMode mode);
    /// The camera stays to see what becomes of a target, wherever the shot goes.
    void WatchTarget(const TargetDef& target);
    /// An invalid operation while there is a shot in the barrel.
    void LoadCannon(IShotPhysics* shotPhysics);
    /// Takes the bar's value as the aim. An invalid operation while the last shot is still in the barrel.
    void StartCannonShot();

    Mirovane::TargetsInfo* TargetsInfo() const { return targetsInfo.get(); }
    // Exactly one of the two bars is there.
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
    void OnDestroy() override;

private:
    void ShootCannon();
    void ReleaseShot();
    void ShootEvents_OnShootFinished(const ShootFinishEventInfo& info);
    AimZone GetAimZone() const;
    void DisposeCameraMotion();
    void DisposeAimController();

    Ref<LevelController> activeLevel;
    Ref<LevelAnchors> anchors;
    IGameEventService* gameEventService = nullptr;
    IAimController* cannonAimController = nullptr;
    Quaternion startPitchRotation;
    Matrix4 cannonPhysicsRootToShotCameraMatrix;  // the camera before the shot, as seen from where shots start
    Ref<CameraMotionBase> cameraMotion;
    IShotPhysics* loadedShotPhysics = nullptr;
    Ref<Mirovane::CannonPower> cannonPower;
    Ref<Mirovane::CannonAngle> cannonAngle;
    std::unique_ptr<Mirovane::TargetsInfo> targetsInfo = std::make_unique<Mirovane::TargetsInfo>(std::vector<TargetDef*>{});
    bool isPlayingShotAnimation = false;

    REFLECT(ShootingGalleryController, Component)
};

}  // namespace Mirovane
