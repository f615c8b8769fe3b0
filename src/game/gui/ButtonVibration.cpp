/*
 * Plays the chosen haptic when the button is clicked. OnWake must come before OnEnable, which uses
 * the button found there without a check.
 */
#include "game/gui/ButtonVibration.h"

#include "game/ServicesHub.h"
#include "game/base/VibrationService.h"

namespace Mirovane {

void ButtonVibration::OnWake() {
    vibrations = &ServicesHub::Instance().VibrationService();
    button = GetComponentInChildren<Button>(true);
}

void ButtonVibration::OnEnable() { Listen(button->Click, &ButtonVibration::Button_OnClick); }
void ButtonVibration::Button_OnClick() { vibrations->PlayVibration(hapticType); }

}  // namespace Mirovane
