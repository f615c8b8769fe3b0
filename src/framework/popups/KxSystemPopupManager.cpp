/*
 * Shows message boxes with translated texts and calls an action when one closes. Initialize must
 * come first, since showing or hiding a popup throws without it. The popup without buttons is the
 * only one whose id is kept, so it is the only one that can be hidden from here. Separately,
 * actions can be stored under a generated name and called once by that name.
 */
#include "framework/popups/KxSystemPopupManager.h"

#include <map>

#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "engine/ui/MessageBox.h"

namespace Modules::General {

using namespace Engine;

namespace {

struct {
    bool initialized = false;
    ILocalizationManager* localizationManager = nullptr;
    int popupWithoutButtons = 0;  // id of its message box; 0 if there is none
    std::map<std::string, Action> sendersCallback;
} state;
const Statics::Reset reset{[] { state = {}; }};

}  // namespace

void KxSystemPopupManager::Initialize(ILocalizationManager* manager) {
    // The first manager stays; later calls are ignored. Null is accepted, too, and leaves texts
    // untranslated.
    if (state.initialized) return;
    state.initialized = true;
    state.localizationManager = manager;
}

void KxSystemPopupManager::CheckInitialization() {
    if (!state.initialized) throw InvalidOperationError(NoLocalizationManagerText);
}

std::string KxSystemPopupManager::CheckText(const std::string& value) {
    return state.localizationManager && !value.empty() ? state.localizationManager->LocalizedStringOrSource(value) : value;
}

void KxSystemPopupManager::ShowPopupWithoutButtons(const std::string& title, const std::string& message) {
    // Closes the previous popup, whose id would otherwise be lost, and checks the initialization.
    HidePopupWithoutButtons();
    state.popupWithoutButtons = MessageBox::Show({.title = CheckText(title), .text = CheckText(message), .buttons = {}, .closed = {}});
}

void KxSystemPopupManager::HidePopupWithoutButtons() {
    CheckInitialization();
    // The id is cleared before the call, so the same box is never hidden twice.
    MessageBox::Hide(std::exchange(state.popupWithoutButtons, 0));
}

void KxSystemPopupManager::ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                                     Action callback) {
    CheckInitialization();
    MessageBox::Show({.title = CheckText(title),
                      .text = CheckText(message),
                      .buttons = {CheckText(buttonTitle)},
                      .closed = [callback = std::move(callback)](int) { callback.Call(); }});
}

// isVerticalLayout is ignored, since the dialog has a fixed layout.
void KxSystemPopupManager::ShowPopUpWithTwoButtons(const std::string& title, const std::string& message,
                                                   const std::string& firstButtonTitle, const std::string& secondButtonTitle,
                                                   Action firstButtonCallback, Action secondButtonCallback, bool /*isVerticalLayout*/) {
    CheckInitialization();
    MessageBox::Show({.title = CheckText(title),
                      .text = CheckText(message),
                      .buttons = {CheckText(firstButtonTitle), CheckText(secondButtonTitle)},
                      .closed = [first = std::move(firstButtonCallback), second = std::move(secondButtonCallback)](int button) {
                          (button == 0 ? first : second).Call();
                      }});
}

std::string KxSystemPopupManager::CheckCallback(Action callback) {
    // No action gives an empty name, and nothing is stored.
    if (!callback) return {};
    const std::string name = Random::NewGuid();
    state.sendersCallback[name] = std::move(callback);
    return name;
}

void KxSystemPopupManager::PopUpManagerCallback(const std::string& callbackName) {
    // The entry is taken out before the call, so an action runs at most once and may store new
    // ones meanwhile. The extracted node keeps it alive until it returns. Unknown names are
    // ignored.
    if (const auto pressed = state.sendersCallback.extract(callbackName)) pressed.mapped().Call();
}

}  // namespace Modules::General
