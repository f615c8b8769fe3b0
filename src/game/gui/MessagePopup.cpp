#include "game/gui/MessagePopup.h"

namespace Gui::Popups::Message {

using Modules::UiKit::UiPopupMessage;

// The handler leaves first: whoever hears of the end may show the popup again, and then the button counts anew.
void MessagePopup::ContinueButton_OnClick() {
    continueButton->Click.Remove(this, &UiPopupMessage::ContinueButton_OnClick);
    UiPopupMessage::ContinueButton_OnClick();
}

}  // namespace Gui::Popups::Message
