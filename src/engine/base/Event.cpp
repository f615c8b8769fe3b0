/*
 * Keeps an event's handlers in a list that is replaced, not modified. Add, Remove and Clear build
 * a new list under changeMutex and publish it through Replace, so a raise in progress goes on with
 * the snapshot it got from Handlers.
 */
#include "engine/base/Event.h"

namespace Engine {

std::shared_ptr<const AnyEvent::List> AnyEvent::Handlers() const {
    // The count spares events without handlers the costlier load of the shared pointer.
    return count.load(std::memory_order_acquire) != 0 ? handlers.load() : nullptr;
}

void AnyEvent::Replace(std::shared_ptr<const List> list) {
    // Has to be read before the list is moved from.
    const size_t size = list->size();
    handlers.store(size != 0 ? std::move(list) : nullptr);
    count.store(size, std::memory_order_release);
}

void AnyEvent::Add(const AnyDelegate& handler) {
    if (!handler) return;
    std::lock_guard lock(changeMutex);
    auto list = std::make_shared<List>();
    // Handlers of destroyed objects are dropped here; until then Count includes them.
    if (const auto before = handlers.load())
        std::copy_if(before->begin(), before->end(), std::back_inserter(*list), [](const AnyDelegate& each) { return each.IsAlive(); });
    list->push_back(handler);
    Replace(std::move(list));
}

void AnyEvent::Remove(const AnyDelegate& handler) {
    std::lock_guard lock(changeMutex);
    const auto before = handlers.load();
    if (!before) return;
    const auto last = std::find(before->rbegin(), before->rend(), handler);
    if (last == before->rend()) return;
    auto list = std::make_shared<List>(*before);
    // Converts the reverse position to an index: the last of three handlers gives 3 - 1 = 2.
    list->erase(list->begin() + (before->rend() - last - 1));
    Replace(std::move(list));
}

void AnyEvent::Clear() {
    std::lock_guard lock(changeMutex);
    Replace(std::make_shared<List>());
}

}  // namespace Engine
