/*
 * Each click on the button asks the screen service to show the settings popup.
 */
#pragma once
#include "game/gui/ScreenService.h"

namespace Mirovane {

/// Opens the settings.
class SettingsButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override { Listen(settingsButton->Click, &SettingsButton::SettingsButton_OnClick); }

private:
    void SettingsButton_OnClick() { screenService->ShowPopup(PopupType::Settings); }
    Ref<Button> settingsButton;
    // Set in OnWake, which has to run before the first click is handled.
    IScreenService* screenService = nullptr;
    REFLECT(SettingsButton, Component, settingsButton)
};

}  // namespace Mirovane
