/*
 * Runs the on-screen controls of the shooting gallery, where a tap on the cannon fires and a label
 * shows the camera mode. Waking up fetches the level's controller and picks the camera mode, and
 * both are used by the handlers that come later. From then on control goes round in a circle: a
 * tap hides the controls and starts the shot, and the event of a loaded cannon prepares the camera
 * again and brings them back. The intro events hide and show the same controls through the same
 * method.
 */
#include "game/shooting/ShootingGalleryScreen.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/ads/ICountryRestrictionsService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Mirovane {

void ShootingGalleryScreen::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    activeLevel = ServicesHub::Instance().LevelService().ActiveLevel();
    shootingGalleryController = activeLevel->ShootingGalleryController();
    cameraButtonLabel = cameraButton->GetComponentInChildren<Label>(true);
    cameraMode = activeLevel->StartShootingGalleryCameraMode();
    // The level may have no mode of its own. The replacement is kept in the field, so later loads
    // and the camera button start from a real mode.
    if (cameraMode == ShootingGalleryCameraMode::None) cameraMode = ShootingGalleryCameraMode::FollowBack;
    // Some levels use an angle instead.
    powerBarCanvasGroup->Owner().SetActive(shootingGalleryController->CannonPower() != nullptr);
    SetCamera(cameraMode);
    SetBeforeShotControlsActive(true, false);
    bossExtraTryPanel->SetActive(true);
}

void ShootingGalleryScreen::OnEnable() {
    cannonEventTrigger->Add(PointerEventKind::Down, this, &ShootingGalleryScreen::CannonEventTriggerEntry_Callback);
    Listen(cameraButton->Click, &ShootingGalleryScreen::CameraButton_Click);
    ShootEvents& shoot = gameEventService->ShootEvents();
    Listen(shoot.CannonLoaded, &ShootingGalleryScreen::ShootEvents_OnCannonLoaded);
    Listen(shoot.IntroStarted, &ShootingGalleryScreen::ShootEvents_IntroStarted);
    Listen(shoot.IntroFinished, &ShootingGalleryScreen::ShootEvents_IntroFinished);
    ServicesHub::Instance().CountryRestrictions().ApplyInGameVideoRestrictions(Owner(), !activeLevel->BossModeController());
}

void ShootingGalleryScreen::OnDisable() {
    if (cannonEventTrigger) cannonEventTrigger->Clear();
}

void ShootingGalleryScreen::OnDestroy() {
    Tweens::Kill(this);
    Tweens::Kill(powerBarCanvasGroup);
}

void ShootingGalleryScreen::SetCamera(ShootingGalleryCameraMode mode) {
    // If the camera can't follow the shot, the level continues without that.
    Guarded("Camera of the shot", this, [&] { shootingGalleryController->SetCamera(mode); });
    // Outside the guarded call, so the label follows the chosen mode even when the camera couldn't
    // be set.
    cameraButtonLabel->text = fmt::format("{}", static_cast<int>(mode));
}

void ShootingGalleryScreen::SetBeforeShotControlsActive(bool isActive, bool instant) {
    cameraButton->Owner().SetActive(false);
    // Immediately, so that a second tap doesn't fire again.
    cannonEventTrigger->SetEnabled(isActive);
    SceneObject& powerBar = powerBarCanvasGroup->Owner();
    // The bar is switched on before the fade starts, but switched off in the last step, or the
    // fade out would never be seen.
    if (isActive && shootingGalleryController->CannonPower()) powerBar.SetActive(true);

    // Without this, the last step of an earlier hide could switch off a bar that has just been
    // shown again, while two fades work on the same alpha.
    Tweens::Kill(powerBarCanvasGroup, TweenMatch::Id);
    const Vector3 punch(isActive ? 1.0f : 0.1f);
    const float alpha = isActive ? 1.0f : 0.0f, fade = instant ? 0.0f : 1.0f;
    Tweens::Sequence()
        .SetId(powerBarCanvasGroup)
        .Append(Tweens::Fade(powerBarCanvasGroup, alpha, fade))
        .Join(Tweens::Fade(tapPanel, alpha, fade))
        .Join(Tweens::PunchScale(powerBar, instant ? 0.0f : 0.2f, {.punch = punch, .vibrato = 10, .elasticity = 1}))
        .Then([isActive, powerBar = Ref<SceneObject>(&powerBar)] {
            // A punch that was cut short can leave the bar at an odd size, so every sequence that
            // completes ends at the normal scale.
            powerBar->GetTransform().SetLocalScale(1);
            if (!isActive) powerBar->SetActive(false);
        });
}

void ShootingGalleryScreen::CannonEventTriggerEntry_Callback(const PointerEvent&) {
    // Hiding comes before the shot, so if an event during the start shows the controls again, it
    // has the last word.
    SetBeforeShotControlsActive(false, false);
    shootingGalleryController->StartCannonShot();
}

void ShootingGalleryScreen::CameraButton_Click() {
    // Steps to the next mode and wraps from the highest to the lowest, which relies on the enum
    // values in between being consecutive.
    cameraMode = cameraMode < ShootingGalleryCameraMode::CameraModeMax
                     ? static_cast<ShootingGalleryCameraMode>(static_cast<int>(cameraMode) + 1)
                     : ShootingGalleryCameraMode::CameraModeMin;
    SetCamera(cameraMode);
}

void ShootingGalleryScreen::ShootEvents_OnCannonLoaded() {
    // The camera is prepared anew for each load, with the mode last chosen by the button.
    SetCamera(cameraMode);
    SetBeforeShotControlsActive(true, false);
}

}  // namespace Mirovane
