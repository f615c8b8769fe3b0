/*
 * Forwards calls to static methods of the Android plug-in by name and brings its visibility
 * changes back as an event. All subscribers share one event, which InvokeOnChangeVisibleState
 * raises when the plug-in reports. The other methods pass their arguments and results straight
 * through, except for ShowPopup, which first sorts its buttons into three fixed slots.
 */
#include "platform/activity/KxActivity.h"

#include "engine/base/Statics.h"
#include "framework/log/CustomDebug.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"

namespace Modules::General {

using namespace Engine;
using Bridge = KxAndroidJavaSingletone<KxActivity>;

static Event<bool>& VisibleStateHandlers() {
    // Allocated once and not deleted, so the event still exists for code that runs while statics
    // are being destroyed at exit.
    static auto* handlers = new Event<bool>();
    return *handlers;
}
static const Statics::Reset reset{[] { VisibleStateHandlers().Clear(); }};

Event<bool>& KxActivity::OnChangeVisibleState() {
    // The count is checked before the caller can add its handler. So the plug-in's callback is set
    // for the first subscriber, and set again if the handlers have been cleared since.
    if (VisibleStateHandlers().Count() == 0)
        Bridge::CallStatic("KxActivitySetCallbackChangeVisibleState",
                           {KxAndroidJavaCallback::ProxyCallback<bool>(&KxActivity::InvokeOnChangeVisibleState, -1)});
    return VisibleStateHandlers();
}

void KxActivity::InvokeOnChangeVisibleState(bool isVisible) {
    // Handlers must have finished by the time this call returns, because the main thread waits
    // only that long. The change to visible isn't bound to that and goes through the scheduler
    // with a delay of 0.
    if (!isVisible) return VisibleStateHandlers().Raise(false);
    if (VisibleStateHandlers().Count() == 0) return;
    IScheduler& scheduler = Scheduler::Instance();
    scheduler.CallMethodWithDelay(
        AsObject(&scheduler), [] { VisibleStateHandlers().Raise(true); }, 0);
}

void KxActivity::SetDebugEnable(bool value) { Bridge::CallStatic("KxActivitySetDebugEnable", {value}); }
void KxActivity::ShowToast(const std::string& text) { Bridge::CallStatic("KxActivityShowToast", {text}); }

void KxActivity::ShowPopup(const std::string& title, const std::string& message, bool isCancelable,
                           const std::vector<KxAndroidButtonOnPopup>& buttons, bool isBoldAcceptButton) {
    CustomDebug::Log("ShowPopup " + title + ": " + message);
    // The slots follow ButtonIndex: Positive is 0, Negative 1 and Neutral 2. A slot without a
    // button keeps its default label and proxy.
    JavaStrings labels(3);
    std::array<JavaValue, 3> proxies;
    for (const KxAndroidButtonOnPopup& button : buttons) {
        // A negative index turns into a huge size_t, so the single comparison below rejects it
        // along with indices above 2.
        const auto index = static_cast<size_t>(button.index);
        if (index >= labels.size()) continue;
        labels[index] = button.label;
        proxies[index] = KxAndroidJavaCallback::ProxyCallback(button.clickCallback, -1);
    }
    Bridge::CallStatic("KxActivityShowPopup",
                       {title, message, isCancelable, labels, proxies[0], proxies[1], proxies[2], isBoldAcceptButton});
}

bool KxActivity::IsNeedUpdate() { return Bridge::CallStatic<bool>("KxActivityIsNeedToUpdate"); }
void KxActivity::ProcessReferrer() { Bridge::CallStatic("KxActivityProcessReferrer"); }
bool KxActivity::IsReferrerInfoValid() { return Bridge::CallStatic<bool>("KxActivityGetIsReferrerInfoValid"); }
std::string KxActivity::ReferrerScheme() { return Bridge::CallStatic<std::string>("KxActivityGetReferrerScheme"); }
std::string KxActivity::ReferrerInfo() { return Bridge::CallStatic<std::string>("KxActivityGetReferrerInfo"); }
std::string KxActivity::ReferrerString() { return Bridge::CallStatic<std::string>("KxActivityGetReferrerString"); }

}  // namespace Modules::General
