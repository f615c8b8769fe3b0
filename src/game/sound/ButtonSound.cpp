/*
 * A click leads to at most one sound and one vibration, each skipped when its own setting is None.
 * Click and Back give the same sound. The object must have a Button.
 */
#include "game/sound/ButtonSound.h"

#include "game/ServicesHub.h"
#include "game/base/VibrationService.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

using Sounds::AudioKeys::Ui;

void ButtonSound::OnWake() { vibrationService = &ServicesHub::Instance().VibrationService(); }
void ButtonSound::OnEnable() { Listen(Owner().RequireComponent<Button>().Click, &ButtonSound::Button_OnClick); }

void ButtonSound::Button_OnClick() {
    if (clickType != SoundButtonClickType::None) ServicesHub::Instance().Sounds().Play(Ui::ButtonClick);
    if (haptic != HapticType::None) vibrationService->PlayVibration(haptic);
}

}  // namespace Mirovane
