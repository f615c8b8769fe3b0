#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/base/Delegate.h"

namespace Engine {

/// An event of which it is not known what its handlers take: all that can be done without raising it.
class AnyEvent {
public:
    AnyEvent(const AnyEvent&) = delete;
    AnyEvent& operator=(const AnyEvent&) = delete;

    /// Takes out the last handler that equals this one; removing what is not there does nothing.
    void Remove(const AnyDelegate& handler);
    void Clear();

    size_t Count() const { return count.load(std::memory_order_relaxed); }

    /// Ends with the event, so that whoever listens can tell whether there is still one to leave.
    LifeToken Life() const { return life.Token(); }

protected:
    using List = std::vector<AnyDelegate>;

    AnyEvent() = default;
    ~AnyEvent() = default;
    void Add(const AnyDelegate& handler);
    /// None when there are no handlers.
    std::shared_ptr<const List> Handlers() const;

private:
    void Set(std::shared_ptr<const List> list);

    std::mutex changing;  // taken by those who add and remove, never by a raise
    std::atomic<std::shared_ptr<const List>> handlers;
    std::atomic<size_t> count{0};
    Lifetime life;
};

/// A list of handlers that hear about one thing.
///
/// Handlers run in the order in which they were added, on the raiser's thread, over the list as it
/// was when the raise began: one that is removed meanwhile is still called, only one whose object
/// has gone is skipped. An error in a handler ends the raise and reaches the raiser.
/// Adding and removing are safe from any thread. Raising allocates nothing.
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
