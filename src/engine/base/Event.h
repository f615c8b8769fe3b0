#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/base/Delegate.h"

namespace Engine {

/// The signature-independent part of an event: everything except raising it.
class AnyEvent {
public:
    AnyEvent(const AnyEvent&) = delete;
    AnyEvent& operator=(const AnyEvent&) = delete;

    /// Removes the last handler equal to this one; no-op if there is none.
    void Remove(const AnyDelegate& handler);
    void Clear();

    size_t Count() const { return count.load(std::memory_order_relaxed); }

    /// Expires with the event, so that listeners know whether they can still unsubscribe.
    LifeToken Life() const { return life.Token(); }

protected:
    using List = std::vector<AnyDelegate>;

    AnyEvent() = default;
    ~AnyEvent() = default;
    void Add(const AnyDelegate& handler);
    /// Null if there are no handlers.
    std::shared_ptr<const List> Handlers() const;

private:
    void Set(std::shared_ptr<const List> list);

    std::mutex changing;  // locked by Add and Remove, never while raising
    std::atomic<std::shared_ptr<const List>> handlers;
    std::atomic<size_t> count{0};
    Lifetime life;
};

/// A list of handlers for one event.
///
/// Handlers run in the order they were added, on the raising thread, over a snapshot
/// of the list: one that is removed during the raise is still called, one whose object
/// is destroyed is skipped. An exception in a handler ends the raise and propagates to
/// the caller. Adding and removing are thread-safe. Raising doesn't allocate.
template <class... Args>
class Event : public AnyEvent {
public:
    using Handler = Delegate<void(Args...)>;

    Event() = default;

    void Add(const Handler& handler) { AnyEvent::Add(handler); }
    template <class T, class Method>
    void Add(T* receiver, Method method) {
        Add(Handler(receiver, method));
    }

    void Remove(const Handler& handler) { AnyEvent::Remove(handler); }
    template <class T, class Method>
    void Remove(T* receiver, Method method) {
        Remove(Handler(receiver, method));
    }

    void Raise(Args... args) const {
        if (const auto list = Handlers())
            for (const AnyDelegate& handler : *list) Handler::Invoke(handler, args...);
    }
};

}  // namespace Engine
