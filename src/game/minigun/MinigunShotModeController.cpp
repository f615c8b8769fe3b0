/*
 * Turns one ground object into repeated shots while the player holds fire. The event for a loaded
 * grindable builds the pool and loads the cannon; the shooting event just sets a flag, which
 * OnUpdate combines with a pause timer to decide when to call Shoot. Destroyed targets are counted
 * until enough have fallen, which stops the shooting and starts the end of the level. Initialize
 * has to run after OnWake, whose services it uses, and before targets or progress are asked for.
 */
#include "game/minigun/MinigunShotModeController.h"

#include <algorithm>

#include "engine/physics/Rigidbody.h"
#include "engine/tween/Tweens.h"
#include "framework/log/CustomDebug.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/TimeService.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "game/minigun/MinigunTargetsFactory.h"
#include "game/minigun/MinigunTargetsMoveController.h"
#include "game/shooting/CannonShot.h"
#include "game/shooting/CannonShotPhysics.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Mirovane {

// Slot 0 is the original object and the others are copies, so a capacity of 3 makes two copies.
// The spawn position is read after Create, and Pop puts the shot back there.
MinigunShotsPool::MinigunShotsPool(Transform& cannonPhysicsRoot, GrindableRoot& grindableRoot, int capacity) {
    const Vector3 position = grindableRoot.GetTransform().Position();
    const Quaternion rotation = grindableRoot.GetTransform().Rotation();
    for (int i = 0; i < capacity; ++i) {
        GrindableRoot& shape = i == 0 ? grindableRoot : *Instantiate(&grindableRoot, position, rotation);
        auto* shot = ShotPhysicsFactory::Create<CannonShotPhysics>(shape, cannonPhysicsRoot);
        shots.push_back({shot, shot->GetTransform().Position()});
    }
}

template <class T>
static void SafeDestroyComponent(const Component& shot) {
    if (T* component = shot.GetComponentInChildren<T>(true)) DestroyNow(component);
}

// Goes round the slots in order: with three of them, successive calls use 0, 1, 2 and 0 again. The
// modulo needs at least one slot, so Pop must not follow Dispose.
IShotPhysics* MinigunShotsPool::Pop() {
    const Shot& shot = shots.at(shotIndexToPop++ % shots.size());
    Transform& transform = shot.physics->GetTransform();
    // A sinking tween may still be running on this transform and would go on pulling the shot down
    // after the reset.
    Tweens::Kill(&transform);
    shot.physics->Stop();  // first, since it stays where it stops
    shot.physics->StopShake();
    transform.SetPosition(shot.spawnPosition);
    transform.Owner().SetActive(true);
    // A reused shot must not bring these components along when it is loaded again. If there is
    // none, nothing happens.
    SafeDestroyComponent<CannonShot>(*shot.physics);
    SafeDestroyComponent<Rigidbody>(*shot.physics);
    return shot.physics;
}

// A shot may already have been destroyed elsewhere, hence the test of each reference. A second
// call finds an empty list and does nothing.
void MinigunShotsPool::Dispose() {
    for (const Shot& shot : shots)
        if (shot.physics) Destroy(&shot.physics->Owner());
    shots.clear();
}

void MinigunShotModeController::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    timeService = &ServicesHub::Instance().TimeService();
    levelFinisher = std::make_unique<LevelFinisher>(*gameEventService);
}

void MinigunShotModeController::OnEnable() {
    Listen(gameEventService->GrindEvents().GrindableLoadedInCannon, &MinigunShotModeController::GrindEvents_OnGrindableLoadedInCannon);
    Listen(gameEventService->MinigunEvents().IsShooting, &MinigunShotModeController::MinigunEvents_OnIsShooting);
    Listen(gameEventService->ShootEvents().TargetDestroyed, &MinigunShotModeController::ShootEvents_OnTargetDestroyed);
    Listen(gameEventService->ShootEvents().ShakeCannonShootFinished, &MinigunShotModeController::ShootEvents_OnShakeCannonShootFinished);
}

void MinigunShotModeController::OnDestroy() {
    // Null if the component is destroyed before Initialize; likewise the pool is empty if the
    // cannon was never loaded.
    if (singleGrindModeController) singleGrindModeController->Clear();
    levelFinisher->Clear();
    if (shotsPool) shotsPool->Dispose();
}

void MinigunShotModeController::Initialize(Data::MinigunLevelAssetData* data, MinigunTargetsMoveController* moveController) {
    levelData = data;
    ServicesHub& hub = ServicesHub::Instance();
    singleGrindModeController = std::make_unique<Mirovane::SingleGrindModeController>(
        *levelData, std::make_unique<MinigunTargetsFactory>(*levelService, hub.ShopService(), hub.AssetServices(), *moveController,
                                                            levelData->MinigunTargetsSpawn()));
}

void MinigunShotModeController::GrindEvents_OnGrindableLoadedInCannon() {
    const LevelController& level = *levelService->ActiveLevel();
    // The grindable is taken from the grinding controller because the pool now manages it.
    // LoadNextShot then hands it back as the active one, since the first Pop returns slot 0, the
    // original.
    GrindableRoot* grindable = level.GrindingController()->ReleaseActiveGrindable();
    shotsPool.emplace(*LevelControllerExtension::GetAnchors(level)->CannonPhysicsRoot(), *grindable, 3);
    LoadNextShot();
}

// Tells both controllers about the same shot, so that the active grindable is the one in the
// cannon.
void MinigunShotModeController::LoadNextShot() {
    const LevelController& level = *levelService->ActiveLevel();
    IShotPhysics* shot = shotsPool->Pop();
    level.GrindingController()->SetActiveGrindable(ShotPhysicsExtension::GetGrindableRoot(*shot));
    level.ShootingGalleryController()->LoadCannon(shot);
}

float MinigunShotModeController::GetProgress(float) const {
    // Up to one and a half shots per needed target still give full progress. With 10 needed, 12
    // shots give 1.25, cut to 1; 20 give 0.75; 30 or more give 0.5. Before the first shot the
    // division yields infinity, which is cut to 1 as well.
    const float progress = static_cast<float>(TargetsNeedDestroy()) * 1.5f / static_cast<float>(numberShots);
    Modules::General::CustomDebug::LogFormat("progress = {}", progress);
    return std::clamp(progress, 0.5f, 1.0f);
}

void MinigunShotModeController::MinigunEvents_OnIsShooting(bool value) {
    isShooting = value;
    // Letting go clears the pause, so the next press fires at the next update.
    if (!value) timerPauseShoot = 0;
}

void MinigunShotModeController::OnUpdate() {
    if (!shotsPool || targetsDestroyed >= TargetsNeedDestroy()) return;
    timerPauseShoot -= timeService->DeltaTime();
    if (timerPauseShoot > 0 || !isShooting) return;
    // Set before Shoot, so the pause also runs when Shoot returns early because an animation is
    // playing; the next try then comes a full pause later.
    timerPauseShoot = ShootPauseTime;
    Shoot();
}

void MinigunShotModeController::Shoot() {
    ShootingGalleryController& gallery = *levelService->ActiveLevel()->ShootingGalleryController();
    if (gallery.IsPlayingShotAnimation()) return;
    // The first shot was loaded by the event handler; later ones are fetched from the pool just
    // before they are fired.
    if (!gallery.IsCannonLoaded()) LoadNextShot();
    gallery.StartCannonShot();
    ++numberShots;
}

void MinigunShotModeController::ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo&) {
    // Testing for equality lets the ending run once: with 5 needed, the fifth target triggers it
    // and a sixth does not.
    if (++targetsDestroyed != TargetsNeedDestroy()) return;
    levelFinisher->Run(2);
    gameEventService->MinigunEvents().Finish();
}

// A finished shot sinks into the ground, until it is used again.
void MinigunShotModeController::ShootEvents_OnShakeCannonShootFinished(Transform* shot) {
    Tweens::Sequence(shot).Append(Tweens::Move(shot, Axis::Y, shot->Position().y - 5, 0.6f).SetEase(Ease::InCubic));
}

}  // namespace Mirovane
