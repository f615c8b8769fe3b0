/*
 * Simulates the plug-in's window class on the desktop. The game registers a visibility callback,
 * which minimising, restoring or quitting the program triggers through SetVisible. Popups become
 * message boxes whose button index is mapped back to the matching callback, and toasts are prefab
 * instances that a scheduled call removes. The update and referrer queries have fixed answers.
 */
#include "engine/base/MainThread.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Label.h"
#include "engine/ui/MessageBox.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/desktop/PluginClass.h"

// The phone's window: dialogs, toasts, and the game's visibility.

namespace Ostrakit {

using namespace Engine;

namespace {

constexpr float ToastTime = 2.5f;
constexpr float MaxToastWidth = 820;  // longer texts are written smaller

Callback<bool> changeVisibleState;  // the latest one; other threads only use it while the main thread waits
bool isVisible = true;
bool isWatching = false;
Ref<SceneObject> currentToast;
const Statics::Reset reset{[] {
    changeVisibleState = {};
    isVisible = true;
    isWatching = false;
    currentToast = nullptr;
}};

/// A game in the background may be killed at any time, so block until everything has been reported.
void SetVisible(bool value) {
    // The new state is recorded even without a callback. A value that hasn't changed isn't
    // reported again, so quitting while minimised sends no second false.
    if (std::exchange(isVisible, value) == value || !changeVisibleState) return;
    if (value) return changeVisibleState(true);
    PluginThread::RunAndWait([] { changeVisibleState.CallNow(false); });
    PluginThread::RunAndWait([] {});  // also wait for work that the handlers have posted
}

void WatchVisibility(const Callback<bool>& callback) {
    changeVisibleState = callback;
    // A later call only replaces the callback: the handlers read changeVisibleState when they run,
    // so they needn't be added again.
    if (std::exchange(isWatching, true)) return;
    Program::MinimisedChanged().Add([](bool isMinimised) { SetVisible(!isMinimised); });
    Program::Quitting().Add([] { SetVisible(false); });
}

/// The dialogs of the privacy manager have a design of their own.
std::string TemplateFor(const std::string& message) {
    if (message.starts_with("By choosing ACCEPT, I agree")) return "Prefabs/UI/MessageBox_Terms";
    if (message.starts_with("Tap ACCEPT to get")) return "Prefabs/UI/MessageBox_Consent";
    if (message.starts_with("Your data is being deleted")) return "Prefabs/UI/MessageBox_DataRemoval";
    return "Prefabs/UI/MessageBox";
}

void ShowPopup(const std::string& title, const std::string& message, bool isCancelable, const JavaStrings& labels, Callback<> positive,
               Callback<> negative, Callback<> neutral, bool /*isBoldAcceptButton*/) {
    // Two spaces in the message stand for a paragraph break: "A.  B" is shown as "A.", an empty
    // line and "B".
    MessageBox::Message box{
        .title = title, .text = ReplaceAll(message, "  ", "\n\n"), .buttons = {}, .isCancelable = isCancelable, .closed = {}};
    box.templatePath = TemplateFor(message);
    const std::array<Callback<>, 3> all{positive, negative, neutral};
    // Holds the callbacks of the buttons that are really shown, at the same indices as
    // box.buttons.
    std::vector<Callback<>> clicked;
    for (size_t i = 0; i < all.size() && i < labels.size(); ++i) {
        // A null label leaves its button out. With the labels "Yes", null and "Later", the box has
        // the buttons 0 and 1, clicked holds positive and neutral, and button 1 therefore runs
        // neutral.
        if (!labels[i]) continue;
        box.buttons.push_back(*labels[i]);
        clicked.push_back(all[i]);
    }
    // Captures the callbacks by value, since the box may call this after ShowPopup has returned.
    // Cancelled is no index into clicked, so closing the box that way runs none of them.
    box.closed = [clicked](int button) {
        if (button != MessageBox::Cancelled) clicked[static_cast<size_t>(button)]();
    };
    MessageBox::Show(std::move(box));
}

void ShowToast(const std::string& text) {
    // The rest works on scene objects, so a call from another thread is repeated on the main one
    // with its own copy of the text.
    if (!MainThread::IsCurrent()) return MainThread::Post([text] { ShowToast(text); });
    auto* original = Resources::Load<SceneObject>("Prefabs/UI/Toast");
    if (!original) return;
    // A newer toast replaces the older one at once instead of waiting for its time to end.
    if (currentToast) Destroy(currentToast);
    SceneObject* toast = Instantiate(original);
    currentToast = toast;
    auto* label = toast->GetComponentInChildren<Label>();
    label->text = text;
    // Only ever scales down: a preferred width of 1640 gives the factor 0.5, while 410 would give
    // 2 and is capped at 1.
    label->style.size *= std::min(1.0f, MaxToastWidth / label->PreferredSize(0).x);
    // The toast is also the owner of the call, so nothing happens if a newer toast has already
    // destroyed it by then.
    Scheduler::Instance().CallMethodWithDelay(
        toast, [toast] { Destroy(toast); }, ToastTime, true);
}

const PluginClass plugin{"KxActivity",
                         {{"KxActivitySetCallbackChangeVisibleState", &WatchVisibility},
                          {"KxActivityShowPopup", &ShowPopup},
                          {"KxActivityShowToast", &ShowToast},
                          {"KxActivitySetDebugEnable", [](bool) {}},
                          {"KxActivityIsNeedToUpdate", [] { return false; }},
                          {"KxActivityProcessReferrer", [] {}},
                          {"KxActivityGetIsReferrerInfoValid", [] { return false; }},
                          {"KxActivityGetReferrerScheme", [] { return std::string(); }},
                          {"KxActivityGetReferrerInfo", [] { return std::string(); }},
                          {"KxActivityGetReferrerString", [] { return std::string(); }}}};

}  // namespace
}  // namespace Ostrakit
