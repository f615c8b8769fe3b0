/*
 * Declares a popup with one text and one button, and the settings it takes. The caller passes the
 * text and a callback in a PopupMessageSettings; Initialize reads both through the interface, so
 * another implementation works as well, and throws for settings of any other kind.
 */
#pragma once
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

class IPopupMessageSettings : public IScreenSettings {
public:
    // Without a value DefaultMessage is shown; an empty string counts as a value.
    virtual std::optional<std::string> Message() const = 0;
    virtual Action HideCallback() const = 0;
};

class PopupMessageSettings final : public IPopupMessageSettings {
public:
    // Leads to the default text and an empty callback.
    PopupMessageSettings() = default;
    PopupMessageSettings(std::optional<std::string> message, Action hideCallback)
        : message(std::move(message)), hideCallback(std::move(hideCallback)) {}
    std::optional<std::string> Message() const override { return message; }
    void SetMessage(std::optional<std::string> value) { message = std::move(value); }
    Action HideCallback() const override { return hideCallback; }
    void SetHideCallback(Action value) { hideCallback = std::move(value); }

private:
    std::optional<std::string> message;
    Action hideCallback;
};

/// A short message with a button.
class UiPopupMessage : public UiPopup {
public:
    static constexpr const char* DefaultMessage = "Something went wrong!";

    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    /// Also calls the callback from the settings, without waiting for the popup to disappear.
    virtual void Hide();
    virtual void ContinueButton_OnClick() { Hide(); }

protected:
    void OnEnable() override;

    Ref<Engine::Button> continueButton;

private:
    Ref<Engine::Label> messageLabel;
    // Set anew by each Initialize, as a pooled popup is used again for other messages.
    Action onHideCallback;
    REFLECT(UiPopupMessage, UiPopup, continueButton, messageLabel)
};

}  // namespace Modules::UiKit
