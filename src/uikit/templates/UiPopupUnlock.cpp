/*
 * Shows an unlocked reward with sound and confetti, and keeps the program's callback until the
 * continue button hides the popup.
 */
#include "uikit/templates/UiPopupUnlock.h"

#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

void UiPopupUnlock::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto popupSettings = CastSettings<IPopupUnlockSettings>(settings);
    contentImage->sprite = popupSettings->Image();
    onScreenHide = popupSettings->OnScreenHide();
    TemplateServices::Play(openScreenSoundSettings);
    confetti->Restart();
}

// The callback is handed over so that it runs after the hiding has begun.
void UiPopupUnlock::Hide() { TemplateServices::Hide(*this, TakeCallback(onScreenHide)); }

}  // namespace Modules::UiKit
