/*
 * Turns game events into haptic feedback. Waking collects the services and the active level, and
 * enabling subscribes to events of grinding, shooting and boss fights. Each handler plays one
 * vibration; most take its type from the UA service, while aiming and automatic shots use fixed
 * strengths.
 */
#include "game/levels/GameVibrationController.h"

#include "game/ServicesHub.h"
#include "game/base/LevelEvents.h"
#include "game/base/VibrationService.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelService.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

void GameVibrationController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    vibrations = &hub.VibrationService();
    gameEvents = &hub.GameEventService();
    ua = &hub.UaService();
    // A level must be active by now, since OnEnable asks it for its mode.
    activeLevel = hub.LevelService().ActiveLevel();
}

void GameVibrationController::OnEnable() {
    Listen(gameEvents->GrindEvents().GrindSliceMade, &GameVibrationController::GrindEvents_OnGrindSliceMade);
    Listen(gameEvents->GrindEvents().IncorrectProgressChanged, &GameVibrationController::GrindEvents_OnIncorrectProgressChanged);
    // A level uses one of these two, not both: an automatic one vibrates at the shot, the others
    // when aiming ends. The mode is read only here, so a later change has no effect on the
    // subscription.
    if (activeLevel->Mode().IsAutomatic()) Listen(gameEvents->ShootEvents().CannonShot, &GameVibrationController::ShootEvents_OnCannonShot);
    else Listen(gameEvents->ShootEvents().AimFinished, &GameVibrationController::ShootEvents_OnAimFinished);
    Listen(gameEvents->ShootEvents().TargetDamaged, &GameVibrationController::ShootEvents_OnTargetDamaged);
    Listen(gameEvents->ShootEvents().TargetDestroyed, &GameVibrationController::ShootEvents_OnTargetDestroyed);
    Listen(gameEvents->BossEvents().TargetFallDownEnded, &GameVibrationController::BossEvents_OnTargetFallDownEnded);
}

void GameVibrationController::GrindEvents_OnGrindSliceMade(const Vector3&) {
    // The type is asked for at each event and not stored here.
    vibrations->PlayVibration(ua->Vibrations().GrindSliceMadeVibrationType());
}
void GameVibrationController::GrindEvents_OnIncorrectProgressChanged(float) {
    // The progress value is ignored, so a small change vibrates like a large one.
    vibrations->PlayVibration(ua->Vibrations().GrindIncorrectVibrationType());
}
void GameVibrationController::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    // LightGreen2, for example, fails the test for Green, passes isGood and ends as MediumImpact;
    // a zone that is none of the three greens gets LightImpact.
    const bool isGood = info.AimZone == AimZone::LightGreen1 || info.AimZone == AimZone::LightGreen2;
    vibrations->PlayVibration(info.AimZone == AimZone::Green ? HapticType::HeavyImpact
                              : isGood                       ? HapticType::MediumImpact
                                                             : HapticType::LightImpact);
}
void GameVibrationController::ShootEvents_OnCannonShot() { vibrations->PlayVibration(HapticType::HeavyImpact); }
void GameVibrationController::ShootEvents_OnTargetDamaged(const ShootGrindableHitInfo&) {
    vibrations->PlayVibration(ua->Vibrations().TargetDamageVibrationType());
}
void GameVibrationController::ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo&) {
    vibrations->PlayVibration(ua->Vibrations().TargetDestroyVibrationType());
}
void GameVibrationController::BossEvents_OnTargetFallDownEnded() { vibrations->PlayVibration(ua->Vibrations().BossVibrationType()); }

}  // namespace Mirovane
