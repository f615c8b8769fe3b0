/*
 * Fills the message popup from its settings and closes it on a click of the button, which leads
 * through ContinueButton_OnClick to Hide.
 */
#include "uikit/UiPopupMessage.h"

#include "uikit/IUiManager.h"

namespace Modules::UiKit {

void UiPopupMessage::OnEnable() { Listen(continueButton->Click, &UiPopupMessage::ContinueButton_OnClick); }

void UiPopupMessage::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    // Copied, not moved, as the settings are still read below.
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto* message = dynamic_cast<const IPopupMessageSettings*>(settings.get());
    // Null settings end here as well, since the cast then gives null.
    if (!message) throw Engine::InvalidCastError("The message popup requires IPopupMessageSettings");
    onHideCallback = message->HideCallback();
    messageLabel->text = message->Message().value_or(DefaultMessage);
}

void UiPopupMessage::Hide() {
    const Action callback = TakeCallback(onHideCallback);  // hiding may already show the next message
    UiManager()->PopupManager().HideCurrent();
    callback.Call();
}

}  // namespace Modules::UiKit
