/*
 * Runs a boss level as a chain of events. Initialize builds the rack, the targets factory and the
 * shot angles and creates the first object. Each finished grinding puts an object on the rack and
 * leads to the next, until the level's list is used up. The objects are then loaded and shot in
 * the same order until the boss is destroyed or none is left, when an extra try may be offered.
 * The two indices for grinding and launching carry the progress between the handlers. OnWake has
 * to run before Initialize, which uses its services.
 */
#include "game/boss/BossModeController.h"

#include <numeric>

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/base/LevelEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/boss/BossTitles.h"
#include "game/boss/GrindablesRack.h"
#include "game/grinding/GrindingController.h"
#include "game/gui/ConfettiHelper.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/CannonShot.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingService.h"

namespace Mirovane {

void BossModeController::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    shootingService = &ServicesHub::Instance().ShootingService();
    slowMotionHelper = std::make_unique<SlowMotionHelper>();
    levelFinisher = std::make_unique<LevelFinisher>(*gameEventService);
}

// TouchBegan is missing here because its handler needs the rack, which Initialize creates.
void BossModeController::OnEnable() {
    Listen(gameEventService->GrindEvents().GrindStarted, &BossModeController::GrindEvents_OnGrindStarted);
    Listen(gameEventService->GrindEvents().GrindFinished, &BossModeController::GrindEvents_OnGrindFinished);
    Listen(gameEventService->BossEvents().TargetFallDownEnded, &BossModeController::BossEvents_OnTargetFallDownEnded);
    Listen(gameEventService->BossEvents().ExtraTryResponse, &BossModeController::BossEvents_OnExtraTryResponse);
    Listen(gameEventService->ShootEvents().CannonShot, &BossModeController::ShootEvents_OnCannonShot);
    Listen(gameEventService->ShootEvents().TargetApproaching, &BossModeController::ShootEvents_OnTargetApproaching);
    Listen(gameEventService->ShootEvents().TargetDestroyed, &BossModeController::ShootEvents_OnTargetDestroyed);
    Listen(gameEventService->ShootEvents().ShootFinished, &BossModeController::ShootEvents_OnShootFinished);
}

void BossModeController::OnDestroy() {
    Tweens::Kill(this);
    grindableInCannonMotion.Clear();
    slowMotionHelper->Clear();
    levelFinisher->Clear();
    // Added by hand in Initialize and not through Listen, so it is also removed by hand. The first
    // touch may have removed it already.
    gameEventService->GrindEvents().TouchBegan.Remove(this, &BossModeController::GrindEvents_OnTouchBegan);
}

void BossModeController::Initialize(Data::IBossLevelData* bossData) {
    levelData = bossData;
    BossTitles::Get(levelData->GetBossTargetType());  // throws for other targets
    const LevelController& level = *levelService->ActiveLevel();
    auto& assets = ServicesHub::Instance().AssetServices();
    targetsFactory = std::make_unique<BossModeTargetsFactory>(assets.Target(), *levelData, *LevelControllerExtension::GetAnchors(level));

    rack = assets.Boss().InstantiateRack(LevelControllerExtension::GetBossAnchors(level)->GrindablesRack());
    rack->Initialize(GetGrindablesCount());
    rack->Owner().SetActive(false);

    // One sector per shot and one for the extra try, in random order.
    std::vector<int> sectors(static_cast<size_t>(GetGrindablesCount()) + 1);
    // With 3 objects there are 4 sectors, 0 to 3, whose centres lie at 45, 135, 225 and 315
    // degrees. The shuffle only changes their order, so no two shots get the same angle.
    std::iota(sectors.begin(), sectors.end(), 0);
    Random::Shuffle(sectors);
    for (const int sector : sectors)
        shootingSectorsAnglesDeg.push_back((static_cast<float>(sector) + 0.5f) * 360 / static_cast<float>(sectors.size()));

    gameEventService->GrindEvents().TouchBegan.Add(this, &BossModeController::GrindEvents_OnTouchBegan);
    // Comes last because it starts the level. With an empty list it goes straight on to the cannon
    // step.
    ActivateGrindableIfNeeded();
}

void BossModeController::GrindEvents_OnGrindStarted() {
    // The index rises when a grinding finishes, so the event comes for the first object and not
    // for later ones.
    if (grindingIndex == 0) gameEventService->BossEvents().StartFirstGrind();
}

// The rack comes down on the first touch, and bounces slightly.
void BossModeController::GrindEvents_OnTouchBegan() {
    // Removes itself, so that later touches don't drop the rack again.
    gameEventService->GrindEvents().TouchBegan.Remove(this, &BossModeController::GrindEvents_OnTouchBegan);
    rack->Owner().SetActive(true);
    rack->GetTransform().SetLocalPosition({0, 15, 0});
    // The fall takes 0.3 seconds. The squash starts at 0.2 and ends together with it, and the rack
    // then stretches back to full height by 0.4.
    Tweens::Sequence(this)
        .Insert(0, Tweens::MoveLocal(rack, Vector3(0), 0.3f).SetEase(Ease::InQuad))
        .Insert(0.2f, Tweens::Scale(rack, Axis::Y, 0.4f, 0.1f).SetEase(Ease::InQuad))
        .Append(Tweens::Scale(rack, Axis::Y, 1, 0.1f).SetEase(Ease::OutQuad));
}

void BossModeController::ActivateGrindableIfNeeded() {
    // Also true after the extra object, whose grinding raises the index beyond the list, so it
    // goes to the cannon as well.
    if (grindingIndex >= levelData->GetGrindables().size()) return LoadGrindableToCannonIfNeeded();
    GrindableType type = levelData->GetGrindables()[grindingIndex], uaType;
    // uaType has no value unless the call returns true, so it must not be read otherwise.
    if (ServicesHub::Instance().UaService().Levels().TryGetUaGrindableType(uaType)) type = uaType;
    levelService->ActiveLevel()->GrindingController()->CreateGrindable(type);
}

void BossModeController::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    GrindableRoot* grindable = levelService->ActiveLevel()->GrindingController()->ReleaseActiveGrindable();
    grindables.emplace_back(grindable);
    Transform& transform = grindable->GetTransform();
    // The parent has to be set before the tweens below, whose local positions and rotations are
    // relative to the slot.
    transform.SetParent(rack->GetSlot(nextRackSlotIndex));
    // Raised before the tweens start, so that ActivateGrindableIfNeeded finds the next object when
    // they end.
    ++grindingIndex;
    ++nextRackSlotIndex;
    // Its rear end rests on the slot.
    const Vector3 bottom = transform.InverseTransformPoint(grindable->GetBottomMeshWorldPosition());
    // The object moves by the opposite of its bottom point, which brings that point to the slot's
    // origin: a bottom at (0, -1.5, 0) gives the position (0, 1.5, 0) at scale 1. This holds
    // because the rotation ends at zero. The next object is created only after both tweens.
    Tweens::Sequence(this)
        .Append(Tweens::MoveLocal(grindable, -bottom, 0.5f))
        .Join(Tweens::RotateLocal(grindable, Vector3(0), 0.5f))
        .Then(&BossModeController::ActivateGrindableIfNeeded);
}

// Chooses the next step after the last grinding and after each finished shot. The win is checked
// first, so objects left on the rack don't matter once the boss is destroyed.
void BossModeController::LoadGrindableToCannonIfNeeded() {
    if (isTargetDestroyed) return WinLevel();
    // The shot itself has already raised launchingIndex. With 3 objects it is 1 after the first
    // shot, which loads the second, and 3 after the last, which leads to the offer below. An extra
    // object makes the size 4, and it is loaded as number 3.
    if (launchingIndex < grindables.size()) {
        levelService->ActiveLevel()->GrindingController()->SetActiveGrindable(grindables[launchingIndex]);
        TweenSequence motion = grindableInCannonMotion.Run();
        // Later shots find the boss in place and go on at once. Before the first one,
        // BossEvents_OnTargetFallDownEnded makes the call to GoToShooting.
        if (wasExtraTryUsed || launchingIndex > 0) motion.Then(this, &BossModeController::GoToShooting);
        else motion.Then(&gameEventService->BossEvents(), &BossEvents::BeginTargetFallDown);  // wait for the boss to appear
        return;
    }
    const auto settings = Modules::General::Services::AdvertisingManager()->GetPlacementSettings(RewardedVideoPlacements::BossExtraTry);
    // The offer is made once at most, and not at all if the placement is switched off.
    if (settings.showAdsState == RewardedVideoShowingAdsState::None || wasExtraTryUsed) LoseLevel();
    else gameEventService->BossEvents().RequestExtraTry();
}

void BossModeController::GoToShooting() {
    gameEventService->GrindEvents().LoadGrindableInCannon();
    const LevelController& level = *levelService->ActiveLevel();
    level.ShootingGalleryController()->LoadCannon(ShotPhysicsFactory::CreateFromActiveLevel(level));
    GameManager::Instance()->RequestGameState(GameStateType::ShootingGallery);
}

void BossModeController::ShootEvents_OnTargetApproaching(const TargetApproachingInfo& info) {
    // The boss has the id 0, given to it by BossModeTargetsFactory.
    const TargetDef* boss = levelService->ActiveLevel()->ShootingGalleryController()->TargetsInfo()->GetTargetById(0);
    const float speed = CannonShotExtension::GetShotPhysics(*info.CannonShot)->Speed();
    // Slow motion is kept for the shot that would finish the boss. It gets the time left until the
    // hit: 12 units at speed 24 give 0.5 seconds. The check of speed also prevents a division by
    // zero.
    if (boss->WouldBreak(shootingService->Damage()) && speed > 0) slowMotionHelper->Run(info.Distance / speed);
}

void BossModeController::BossEvents_OnExtraTryResponse(const BossExtraTryResult& result) {
    if (result.ExtraTryStatus == BossExtraTryStatus::Skipped) return LoseLevel();
    // Other answers neither lose the level nor start the extra try.
    if (result.ExtraTryStatus != BossExtraTryStatus::Approved) return;
    // Prevents a second offer when the extra shot isn't enough either.
    wasExtraTryUsed = true;
    // The rack has slots for the level's own objects only. Those have all been shot by now, so the
    // extra one takes the first slot.
    nextRackSlotIndex = 0;
    // Created directly, because grindingIndex is already at the end of the list and
    // ActivateGrindableIfNeeded would go to the cannon instead.
    levelService->ActiveLevel()->GrindingController()->CreateGrindable(levelData->GetExtraTryGrindable());
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

// Reached when the shot has finished, not at the moment of the hit: ShootEvents_OnTargetDestroyed
// only sets a flag.
void BossModeController::WinLevel() {
    ConfettiHelper::Show();
    gameEventService->BossEvents().WinLevel();
    levelFinisher->Run(2);
}

// Reached when the objects run out and no offer can be made, or when the player skips the offer.
void BossModeController::LoseLevel() {
    gameEventService->BossEvents().LoseLevel();
    levelFinisher->Run(wasExtraTryUsed ? 2 : 1);
}

}  // namespace Mirovane
