/*
 * Wires the buttons of several popups to their handlers, and closes popups through the registered
 * IUiManager. Each OnEnable needs its buttons to be set already. The message popup gets its text
 * and callback in Initialize, which accepts only IPopupMessageSettings.
 */
#include "uikit/UiPopups.h"

#include "framework/Services.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

// Looked up on each call, so nothing here holds on to a manager.
static UiPopupManager& Popups() { return General::Services::GetRequiredService<IUiManager>()->PopupManager(); }

// ---- UiPopupMessage

void UiPopupMessage::OnEnable() { Listen(continueButton->Click, &UiPopupMessage::ContinueButton_OnClick); }

void UiPopupMessage::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    // The settings are copied since the cast below still reads them.
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto* message = dynamic_cast<const IPopupMessageSettings*>(settings.get());
    if (!message) throw Engine::InvalidCastError("A message popup needs the settings of a message");
    onHideCallback = message->HideCallback();
    // DefaultMessage only replaces a missing text, not an empty one.
    messageLabel->text = message->Message().value_or(DefaultMessage);
}

void UiPopupMessage::Hide() {
    Popups().HideCurrent();
    onHideCallback.Call();
}

// ---- NoInternetPopupBase

void NoInternetPopupBase::OnEnable() { Listen(retryButton->Click, &NoInternetPopupBase::RetryButton_OnClick); }

void NoInternetPopupBase::RetryButton_OnClick() {
    onHideCallback.Call();
    Popups().HideCurrent();
}

// ---- RateUsLightPopupBase

void RateUsLightPopupBase::OnEnable() {
    Listen(closeButton->Click, &RateUsLightPopupBase::CloseButton_OnClick);
    Listen(rateButton->Click, &RateUsLightPopupBase::RateButton_OnClick);
}

}  // namespace Modules::UiKit
