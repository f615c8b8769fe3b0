/*
 * Sends buttons to the shared default sound, and everything else to the component's own settings.
 */
#include "uikit/sounds/UiSoundPlayer.h"

#include "uikit/sounds/UiSoundSettings.h"

namespace Modules::UiKit {

void UiSoundPlayer::Play() {
    if (uiType == UiType::Button) UiSoundSettings::Instance().PlayButtonDefaultSound();
    else UiSoundSettings::Play(sound, customSoundKey, clip, vibrationType);
}

}  // namespace Modules::UiKit
