/*
 * Turns the visibility event of KxActivity into a background event by inverting its flag. The
 * first request for the event subscribes to KxActivity, and ApplicationChangedState then passes
 * changes on to the handlers.
 */
#include "platform/activity/KxApplicationStateRegister.h"

#include "engine/base/Statics.h"
#include "platform/activity/KxActivity.h"

namespace Modules::General {

using namespace Engine;

static std::mutex eventSubscriberLock;
static bool isInitialized = false;
static Event<bool>& Handlers() {
    static auto* handlers = new Event<bool>();
    return *handlers;
}
static const Statics::Reset reset{[] {
    // A reset also clears the handlers in KxActivity, so the flag must be cleared too for the next
    // request to subscribe again.
    isInitialized = false;
    Handlers().Clear();
}};

Event<bool>& KxApplicationStateRegister::OnApplicationEnteredBackground() {
    std::lock_guard lock(eventSubscriberLock);
    if (!std::exchange(isInitialized, true)) KxActivity::OnChangeVisibleState().Add(&KxApplicationStateRegister::ApplicationChangedState);
    return Handlers();
}

void KxApplicationStateRegister::ApplicationChangedState(bool isVisible) { Handlers().Raise(!isVisible); }

}  // namespace Modules::General
