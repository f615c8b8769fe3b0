#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/base/Delegate.h"

namespace Engine {

/// A list of handlers that hear about one thing.
///
/// Handlers run in the order in which they were added, on the raiser's thread, over the list as it
/// was when the raise began: one that is removed meanwhile is still called, only one whose object
/// has gone is skipped. An error in a handler ends the raise and reaches the raiser.
/// Adding and removing are safe from any thread. Raising allocates nothing.
template <class... Args>
class Event {
public:
    using Handler = Delegate<void(Args...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    void Add(Handler handler) {
        if (!handler) return;
        Change([&](List& list) {
            std::erase_if(list, [](const Handler& each) { return !each.IsAlive(); });
            list.push_back(handler);
            return true;
        });
    }
    template <class T, class Method>
    void Add(T* receiver, Method method) {
        Add(Handler(receiver, method));
    }

    /// Takes out the last handler that equals this one; removing what is not there does nothing.
    void Remove(const Handler& handler) {
        Change([&](List& list) {
            for (size_t i = list.size(); i-- > 0;) {
                if (list[i] == handler) {
                    list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
                    return true;
                }
            }
            return false;
        });
    }
    template <class T, class Method>
    void Remove(T* receiver, Method method) {
        Remove(Handler(receiver, method));
    }

    void Clear() {
        Change([](List& list) {
            list.clear();
            return true;
        });
    }

    void Raise(Args... args) const {
        if (count.load(std::memory_order_acquire) == 0) return;
        const std::shared_ptr<const List> list = handlers.load();
        if (!list) return;
        for (const Handler& handler : *list) handler(args...);
    }

    size_t Count() const { return count.load(std::memory_order_relaxed); }

    /// Ends with the event, so that whoever listens can tell whether there is still one to leave.
    LifeToken Life() const { return life.Token(); }

private:
    using List = std::vector<Handler>;

    template <class F>
    void Change(F&& change) {
        std::lock_guard lock(changing);
        const std::shared_ptr<const List> before = handlers.load();
        auto after = before ? std::make_shared<List>(*before) : std::make_shared<List>();
        if (!change(*after)) return;
        const size_t size = after->size();
        handlers.store(size != 0 ? std::move(after) : nullptr);
        count.store(size, std::memory_order_release);
    }

    std::mutex changing;  // taken by those who add and remove, never by a raise
    std::atomic<std::shared_ptr<const List>> handlers;
    std::atomic<size_t> count{0};
    Lifetime life;
};

}  // namespace Engine
