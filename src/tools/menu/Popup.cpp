/*
 * Shows a message with a "don't show again" switch and reports the switch's state when the popup
 * is hidden.
 */
#include "tools/menu/Popup.h"

namespace UaMenu::V2 {

void Popup::Show(const std::string& message, Callback onHidden) {
    text->text = message;
    callback = std::move(onHidden);
    // Created once, so that repeated calls don't add Hide to the button again.
    if (!tumblerModel) {
        tumblerModel = std::make_unique<TumblerModel>("Больше не показывать");
        okButton->Click.Add(this, &Popup::Hide);
    }
    dontShowTumbler->Init(*tumblerModel);
    tumblerModel->SetValue(false);
    Owner().SetActive(true);
}

void Popup::Hide() {
    Owner().SetActive(false);
    // Without a model the popup was never shown, so there is nothing to report.
    if (tumblerModel) Engine::TakeCallback(callback).Call(tumblerModel->Value());
}

}  // namespace UaMenu::V2
