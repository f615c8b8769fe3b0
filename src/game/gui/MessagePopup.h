#pragma once
#include "uikit/UiPopupMessage.h"

namespace Gui::Popups::Message {

/// Goes once a showing, however often its button is pressed meanwhile.
class MessagePopup final : public Modules::UiKit::UiPopupMessage {
public:
    void ContinueButton_OnClick() override;

private:
    REFLECT(MessagePopup, UiPopupMessage)
};

}  // namespace Gui::Popups::Message
