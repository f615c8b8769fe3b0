/*
 * Wraps two buttons, of which one is active at a time, behind a single click event and a single
 * text.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A button with different looks for available and unavailable.
class AvailableButton final : public Component {
public:
    // Raised for the available button only; clicks on the other aren't listened to.
    Event<> OnClick;
    void SetAvailable(bool value);
    void SetText(const std::string& value);

protected:
    // Starts as unavailable, so the owner has to call SetAvailable(true) after waking.
    void OnWake() override { SetAvailable(false); }
    void OnEnable() override { Listen(availableButton->Click, &AvailableButton::AvailableButton_OnClick); }

private:
    void AvailableButton_OnClick() { OnClick.Raise(); }
    Ref<Button> availableButton, nonAvailableButton;
    Ref<Label> availableLabel, nonAvailableLabel;
    REFLECT(AvailableButton, Component, availableButton, nonAvailableButton, availableLabel, nonAvailableLabel)
};

}  // namespace Mirovane
