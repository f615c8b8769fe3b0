/*
 * Calls the handlers registered for a kind of pointer event, in the order they were added.
 */
#include "engine/ui/EventTrigger.h"

#include "engine/base/Log.h"

namespace Engine {

void EventTrigger::Remove(const Entry& entry) {
    // Equal entries are removed one per call, the oldest first.
    if (const auto found = std::find(entries.begin(), entries.end(), entry); found != entries.end()) entries.erase(found);
}

bool EventTrigger::Handles(PointerEventKind kind) const {
    return std::any_of(entries.begin(), entries.end(), [kind](const Entry& entry) { return entry.kind == kind; });
}

void EventTrigger::Call(const PointerEvent& event) {
    const std::vector<Entry> snapshot = entries;  // handlers may change the list
    for (const Entry& entry : snapshot) {
        // A handler may have disabled this component; the rest are then skipped.
        if (!IsRunning()) return;
        if (entry.kind == event.kind) Guarded("pointer event", this, [&] { entry.callback.Call(event); });
    }
}

}  // namespace Engine
