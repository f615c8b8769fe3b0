/*
 * Turns presses on the cannon area into shooting events, shows the count of destroyed targets and
 * fades a hint in and out. The screen does not shoot by itself: it raises events and reads the
 * counts back from the shot mode controller each frame until the goal is met.
 */
#include "game/minigun/ShootingGalleryMinigunScreen.h"

#include <fmt/format.h>

#include "engine/input/Input.h"
#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/levels/LevelService.h"
#include "game/minigun/MinigunShotModeController.h"

namespace Mirovane {

void ShootingGalleryMinigunScreen::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    minigunShotModeController = ServicesHub::Instance().LevelService().ActiveLevel()->MinigunShotModeController();
    SetVisibleTapToShot(false, 0, 0);
}

void ShootingGalleryMinigunScreen::OnStart() {
    // Must come before the hint is shown: with both counts still at 0, SetVisibleTapToShot would
    // take the goal as met and keep it hidden.
    UpdateCounters();
    SetVisibleTapToShot(true, TapToShotCanvasGroupShowDuration, 0);
    // Also accept a finger that was already down.
    isHeldEarly = Input::PointerIsDown();
    // The press came before this screen could receive it, so it is replayed by hand and OnUpdate
    // watches for the release.
    if (isHeldEarly) EventTriggerEntryDown_CallBack({});
}

void ShootingGalleryMinigunScreen::OnUpdate() {
    if (isHeldEarly && !Input::PointerIsDown()) {
        isHeldEarly = false;
        EventTriggerEntryUp_CallBack({});
    }
    if (minigunShotModeController && targetsNow != targetsNeed) UpdateCounters();
}

void ShootingGalleryMinigunScreen::OnEnable() {
    // Kept as members so that OnDisable can remove the same entries.
    eventTriggerEntryDown = {PointerEventKind::Down, {this, &ShootingGalleryMinigunScreen::EventTriggerEntryDown_CallBack}};
    eventTriggerEntryUp = {PointerEventKind::Up, {this, &ShootingGalleryMinigunScreen::EventTriggerEntryUp_CallBack}};
    cannonEventTrigger->Add(eventTriggerEntryDown);
    cannonEventTrigger->Add(eventTriggerEntryUp);
}

void ShootingGalleryMinigunScreen::OnDisable() {
    // The trigger may be gone before this screen is disabled.
    if (!cannonEventTrigger) return;
    cannonEventTrigger->Remove(eventTriggerEntryDown);
    cannonEventTrigger->Remove(eventTriggerEntryUp);
}

void ShootingGalleryMinigunScreen::UpdateCounters() {
    const int now = minigunShotModeController->TargetsDestroyed();
    const int need = minigunShotModeController->TargetsNeedDestroy();
    // Skips formatting when nothing changed, but still fills a label that is empty.
    if (now == targetsNow && need == targetsNeed && !targetsCounter->text.empty()) return;
    targetsNow = now;
    targetsNeed = need;
    targetsCounter->text = fmt::format("{}/{}", now, need);
    // The last target may fall after the player let go, when the hint is already on its way.
    if (now >= need) SetVisibleTapToShot(false, 0, 0);
}

void ShootingGalleryMinigunScreen::SetVisibleTapToShot(bool visible, float duration, float interval) {
    // Also cancels a hint that is still waiting, so a new press within the interval prevents it
    // from appearing.
    tapToShotCanvasGroupSequence.Kill();
    const float alpha = visible && targetsNow < targetsNeed ? 1.0f : 0.0f;
    tapToShotCanvasGroupSequence = Tweens::Sequence(this).Wait(interval).Append(Tweens::Fade(tapToShotCanvasGroup, alpha, duration));
}

void ShootingGalleryMinigunScreen::EventTriggerEntryDown_CallBack(const PointerEvent&) {
    gameEventService->MinigunEvents().Shooting(true);
    SetVisibleTapToShot(false, 0, 0);
}

void ShootingGalleryMinigunScreen::EventTriggerEntryUp_CallBack(const PointerEvent&) {
    gameEventService->MinigunEvents().Shooting(false);
    // The hint waits 3 seconds and then fades in for 1, so it is fully visible 4 seconds after the
    // release.
    SetVisibleTapToShot(true, TapToShotCanvasGroupShowDuration, TapToShotCanvasGroupShowInterval);
}

}  // namespace Mirovane
