#pragma once
#include "uikit/UiPopupMessage.h"

namespace Gui::Popups::Message {

/// Closes only once each time it is shown, however often its button is pressed.
class MessagePopup final : public Modules::UiKit::UiPopupMessage {
public:
    void ContinueButton_OnClick() override;

private:
    REFLECT(MessagePopup, UiPopupMessage)
};

}  // namespace Gui::Popups::Message
