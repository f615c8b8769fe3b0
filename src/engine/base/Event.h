#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/base/Delegate.h"

namespace Engine {

/// The part of an event that doesn't depend on its arguments: everything except raising it.
class AnyEvent {
public:
    AnyEvent(const AnyEvent&) = delete;
    AnyEvent& operator=(const AnyEvent&) = delete;

    /// Removes the last handler equal to this one; no-op if there is none.
    void Remove(const AnyDelegate& handler);
    void Clear();

    size_t Count() const { return count.load(std::memory_order_relaxed); }

    /// Expires with the event, so that subscribers know whether they can still unsubscribe.
    LifeToken Life() const { return life.Token(); }

protected:
    using List = std::vector<AnyDelegate>;

    AnyEvent() = default;
    ~AnyEvent() = default;
    void Add(const AnyDelegate& handler);
    /// Null if there are no handlers.
    std::shared_ptr<const List> Handlers() const;

private:
    void Replace(std::shared_ptr<const List> list);

    // Raise reads the current list without a lock. Changes replace it by a modified copy, one at a time.
    std::mutex changeMutex;
    std::atomic<std::shared_ptr<const List>> handlers;
    std::atomic<size_t> count{0};
    Lifetime life;
};

/// A list of handlers that are called when something happens:
///
///     Event<int> LevelFinished;
///     LevelFinished.Add(this, &Lobby::Game_OnLevelFinished);
///     LevelFinished.Raise(5);
///
/// Handlers run in the order they were added, on the raising thread. Raise works on a snapshot of the list: a
/// handler removed meanwhile is still called, one added meanwhile isn't, and one whose object is destroyed is
/// skipped. An exception in a handler ends the raise and reaches the caller. Adding and removing are
/// thread-safe. Raising doesn't allocate. In components use Listen, which also unsubscribes.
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
