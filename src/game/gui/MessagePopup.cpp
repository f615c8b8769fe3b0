#include "game/gui/MessagePopup.h"

namespace Gui::Popups::Message {

using Modules::UiKit::UiPopupMessage;

// Unsubscribes before closing, since a handler of the closing event may show the popup, which subscribes again.
void MessagePopup::ContinueButton_OnClick() {
    continueButton->Click.Remove(this, &UiPopupMessage::ContinueButton_OnClick);
    UiPopupMessage::ContinueButton_OnClick();
}

}  // namespace Gui::Popups::Message
