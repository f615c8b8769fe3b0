/*
 * Takes the cannon through a cycle: a shot is loaded, the bar is stopped, the aim is finished, the
 * barrel animation plays, and the shot is released. The last steps are chained by callbacks. The
 * loaded shot and the animation flag keep the cycle from being entered twice. When the event for
 * the finished shot arrives, the shot is stopped and the barrel returns to its rest pose. The
 * camera motion is chosen separately and only takes over at the release.
 */
#include "game/shooting/ShootingGalleryController.h"

#include "engine/render/MeshRenderer.h"
#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/LevelEvents.h"
#include "game/camera/CameraData.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelService.h"
#include "game/shooting/CameraCombinedFollowDistantly.h"
#include "game/shooting/CameraMortar.h"
#include "game/shooting/CameraStayCannon.h"
#include "game/shooting/Cannon.h"
#include "game/shooting/CannonAnimation.h"
#include "game/shooting/CannonShot.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/ua/UaChangeTargets.h"

namespace Mirovane {

void ShootingGalleryController::OnWake() {
    activeLevel = ServicesHub::Instance().LevelService().ActiveLevel();
    anchors = LevelControllerExtension::GetAnchors(*activeLevel);
    gameEventService = &ServicesHub::Instance().GameEventService();
    // The angle bar is an object of its own, so OnDestroy() must remove it. The power bar is a
    // component of this object and goes with it.
    if (activeLevel->LevelInfo().LevelType() == LevelType::ShotCurves)
        cannonAngle = ServicesHub::Instance().AssetServices().Level().InstantiateCannonAngleBar(anchors->CannonAngleBar());
    else cannonPower = Owner().AddComponent<Mirovane::CannonPower>();
    // Stored before any aiming turns the barrel, so that it can be restored after each shot.
    startPitchRotation = anchors->CannonRotatePitchRoot()->LocalRotation();
    // Read from right to left: from camera space to the world, then into the space of the start
    // root. With the root at z = 5 and the camera at z = 2, both unrotated, the camera ends up at
    // z = -3.
    cannonPhysicsRootToShotCameraMatrix = anchors->StartCannonPhysicsRoot()->WorldToLocal() * anchors->CameraBeforeShot()->LocalToWorld();
}

void ShootingGalleryController::OnStart() {
    // Until this runs, TargetsInfo() returns the empty set that the field starts with.
    targetsInfo = TargetsInfo::CreateFromLevel(*activeLevel);
    // Bosses can't be replaced: their levels aim at their parts, and end when they fall. Nor can moving targets.
    if (!activeLevel->BossModeController() && activeLevel->LevelInfo().LevelType() != LevelType::Minigun)
        Owner().AddComponent<UaChangeTargets>()->Initialize(targetsInfo->Targets());
}

void ShootingGalleryController::OnEnable() {
    Listen(gameEventService->ShootEvents().ShootFinished, &ShootingGalleryController::ShootEvents_OnShootFinished);
}

void ShootingGalleryController::OnDisable() { DisposeCameraMotion(); }

void ShootingGalleryController::OnDestroy() {
    Tweens::Kill(this);
    DisposeAimController();
    if (cannonAngle) Destroy(&cannonAngle->Owner());
}

// Throws if no bar exists, as before OnWake().
ICannonBar& ShootingGalleryController::GetActiveCannonBar() const {
    if (cannonAngle) return *cannonAngle;
    if (cannonPower) return *cannonPower;
    throw InvalidOperationError();
}

CameraMotionBase* ShootingGalleryController::SetCamera(ShootingGalleryCameraMode mode) {
    // The old motion goes first, so that two never drive the same object.
    DisposeCameraMotion();
    SceneObject& root = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot()->Owner();
    const Data::CameraData& data = *Data::DataHub::Instance().Camera();
    // Serves single and combined modes alike; a single config is passed as a list of one.
    const auto follow = [&](const std::vector<CameraFollowDistantlyConfig>& configs) {
        auto* motion = root.AddComponent<CameraCombinedFollowDistantly>();
        motion->Initialize(cannonPhysicsRootToShotCameraMatrix, configs);
        return motion;
    };
    // A mode that fits no branch throws, and by then the old motion is already gone.
    if (mode == ShootingGalleryCameraMode::Mortar) cameraMotion = root.AddComponent<CameraMortar>();
    else if (mode == ShootingGalleryCameraMode::StayNearCannon) cameraMotion = root.AddComponent<CameraStayCannon>();
    else if (ShootingGalleryCameraModeExtension::IsFollowDistantly(mode)) cameraMotion = follow({data.GetFollowDistantlyConfig(mode)});
    else if (ShootingGalleryCameraModeExtension::IsCombined(mode)) cameraMotion = follow(data.GetFollowDistantlyCombinedConfig(mode));
    else throw InvalidOperationError();
    cameraMotion->SetEnabled(false);
    return cameraMotion;
}

/// Some objects are longer than the barrel, so they are hidden until they are shot.
static void SetVisible(const GrindableRoot& grindable, bool value) {
    for (auto* renderer : grindable.GetComponentsInChildren<MeshRenderer>(true)) renderer->SetEnabled(value);
}

void ShootingGalleryController::LoadCannon(IShotPhysics* shotPhysics) {
    // Checked before anything changes, so a rejected call leaves the loaded shot and its aim as
    // they were.
    if (loadedShotPhysics) throw InvalidOperationError();
    // Firing doesn't dispose the controller, so the one of the previous shot may still be here.
    DisposeAimController();
    cannonAimController = CannonAimFactory::Create(*anchors->CannonRotateYawRoot(), *activeLevel, *shotPhysics);
    loadedShotPhysics = shotPhysics;

    Transform& shot = shotPhysics->Transform();
    shot.SetParent(anchors->CannonPhysicsRoot(), false);
    // The local pose is reset only after parenting, since it is relative to the new parent. This
    // puts the shot exactly at the physics root.
    shot.SetLocalPosition(Vector3(0));
    shot.SetLocalRotation(Quaternion());
    shot.SetLocalScale(1);

    GrindableRoot* grindable = ShotPhysicsExtension::GetGrindableRoot(*shotPhysics);
    grindable->Owner().AddComponent<CannonShot>();
    for (Collider* collider : grindable->GetComponentsInChildren<Collider>()) collider->SetIsTrigger(false);
    SetVisible(*grindable, false);
    GetActiveCannonBar().Restart();
    // Raised last, so that listeners find the cannon loaded and the bar restarted.
    gameEventService->ShootEvents().LoadCannon();
}

void ShootingGalleryController::StartCannonShot() {
    if (isPlayingShotAnimation || !loadedShotPhysics || !cannonAimController) throw InvalidOperationError();
    // Stays set until ReleaseShot(), so a second call in the meantime throws.
    isPlayingShotAnimation = true;
    // Must come before the aim is finished, since GetAimZone() reads the bar later, in
    // ShootCannon().
    GetActiveCannonBar().Stop();
    cannonAimController->FinishAim({this, &ShootingGalleryController::ShootCannon});
}

AimZone ShootingGalleryController::GetAimZone() const {
    // Automatic levels count as a perfect aim, whatever the bar shows.
    if (activeLevel->Mode().IsAutomatic()) return AimZone::Green;
    // The power has to be mapped to a zone by thresholds, while the angle bar knows its zone
    // itself.
    return cannonPower ? Data::DataHub::Instance().ShootingGallery()->GetAimZoneByPower(cannonPower->Power()) : cannonAngle->AimZone();
}

void ShootingGalleryController::ShootCannon() {
    anchors->CannonAnimation()->PlayShotAnimations({this, &ShootingGalleryController::ReleaseShot});
    gameEventService->ShootEvents().FinishAim({.AimZone = GetAimZone()});
}

void ShootingGalleryController::ReleaseShot() {
    Transform& shot = loadedShotPhysics->Transform();
    // If no camera was set, the shot flies without a camera motion.
    if (cameraMotion) {
        // The target comes before enabling, so that the motion never runs without one.
        cameraMotion->SetTarget(&shot);
        cameraMotion->SetEnabled(true);
    }
    GrindableRoot* grindable = activeLevel->GrindingController()->ActiveGrindable();
    // One full turn per loop. Linear easing keeps the speed even where one loop meets the next.
    Tweens::RotateBy(grindable, {0, 360, 0}, 1, Space::Self).SetEase(Ease::Linear).SetLoops(-1, LoopType::Incremental);
    // The shot moves from the cannon's root to this object. The scale is set again afterwards,
    // since a change of parent can alter it.
    shot.SetParent(&GetTransform());
    shot.SetLocalScale(1);
    SetVisible(*grindable, true);
    grindable->SetTrailActive(true);
    // The field is emptied before the shot flies, and the flag is cleared before the event is
    // raised. Listeners to that event thus find an empty cannon, and can load it again without an
    // error.
    std::exchange(loadedShotPhysics, nullptr)->Shoot();
    isPlayingShotAnimation = false;
    gameEventService->ShootEvents().ShootCannon();
}

void ShootingGalleryController::ShootEvents_OnShootFinished(const ShootFinishEventInfo& info) {
    // Everything is reached through the event's shot, because the loaded field was emptied at the
    // release and may already hold the next one.
    GrindableRoot* grindable = CannonShotExtension::GetGrindableRoot(*info.CannonShot);
    grindable->SetTrailActive(false);
    Tweens::Kill(&grindable->GetTransform());
    IShotPhysics* shotPhysics = CannonShotExtension::GetShotPhysics(*info.CannonShot);
    // The flight must end before the shake, since a running projectile sets its position every
    // frame and would disturb it.
    shotPhysics->Stop();
    shotPhysics->Shake();
    if (cameraMotion) cameraMotion->Finish();
    // Yaw returns to zero, but pitch to its stored value, since the barrel may rest at an angle.
    anchors->CannonRotateYawRoot()->SetLocalRotation(Quaternion());
    anchors->CannonRotatePitchRoot()->SetLocalRotation(startPitchRotation);
}

/// Immediately, since it would still move the camera in this frame, after the next level has placed it.
void ShootingGalleryController::DisposeCameraMotion() { DestroyNow(std::exchange(cameraMotion, nullptr)); }

void ShootingGalleryController::DisposeAimController() {
    // Taken out of the field first, so that a repeated call finds null and does nothing.
    if (IAimController* controller = std::exchange(cannonAimController, nullptr)) controller->Dispose();
}

}  // namespace Mirovane
