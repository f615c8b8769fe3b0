#pragma once
#include <atomic>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <vector>

#include "engine/base/MainThread.h"

namespace Engine {

enum class TaskStatus { Running, Succeeded, Failed, Cancelled };

namespace Detail {

/// What a task, its copies and its promise share.
class TaskStateBase {
public:
    TaskStateBase() = default;
    TaskStateBase(const TaskStateBase&) = delete;
    /// An error that nobody has looked at goes to the log.
    ~TaskStateBase();

    /// The first result stands; later ones are dropped. Who waits on this thread hears of it before this
    /// returns, unless told later.
    bool Finish(TaskStatus result, std::exception_ptr why, const std::function<void()>& store = {}, bool tellLater = false);
    /// Calls back when finished; at once when it is already.
    void Then(Action callback);

    TaskStatus Status() const;
    std::exception_ptr Error() const;

private:
    struct Waiter {
        Action callback;
        bool isOnMainThread;
        void Tell(bool later) const;
    };

    mutable std::mutex mutex;
    TaskStatus status = TaskStatus::Running;
    std::exception_ptr error;
    mutable std::atomic<bool> isErrorSeen{false};
    std::vector<Waiter> waiters;
};

template <class T>
struct TaskState : TaskStateBase {
    std::optional<T> value;
};
template <>
struct TaskState<void> : TaskStateBase {};

/// A coroutine at a wait. It goes on once; when that cannot happen any more, all that it holds is let go.
class Suspended {
public:
    Suspended(std::coroutine_handle<> frame, LifeToken owner) : frame(frame), owner(owner) {}
    Suspended(Suspended&& other) noexcept : frame(std::exchange(other.frame, {})), owner(other.owner) {}
    ~Suspended() {
        if (frame) frame.destroy();
    }
    void operator()() {
        if (owner.IsEmpty() || owner.IsAlive()) std::exchange(frame, {}).resume();
    }

private:
    std::coroutine_handle<> frame;
    LifeToken owner;
};

}  // namespace Detail

template <class T>
class TaskSource;

/// Work that may end later, with a value, an error or cancelled.
///
/// As a coroutine it starts at once and returns at its first wait. Whoever awaits a task on the main
/// thread goes on there, whichever thread finishes it; others go on on a thread of the pool. Copies speak
/// of the same work. An error that nobody ever looks at is logged, so a task may be forgotten.
///
///     Task<int> Shop::Load() { const std::string text = co_await Fetch(); co_return Parse(text); }
///
/// A coroutine that is a method of an Object ends with it: once the shop has gone, it never comes back
/// from its wait, and who awaits it hears that it was cancelled. The same holds for a function whose first
/// parameter is a reference to an Object. Lambdas have no such owner, and what they capture goes with them.
///
/// Await a task that has a name, into a variable: g++ 12 ends a lambda inside co_await twice, and gives up on co_await in braces.
template <class T = void>
class Task {
public:
    using State = Detail::TaskState<T>;
    struct promise_type;

    Task() = default;

    bool IsEmpty() const { return !state; }
    bool IsCompleted() const { return state && state->Status() != TaskStatus::Running; }
    TaskStatus Status() const { return state->Status(); }
    std::exception_ptr Exception() const { return state->Error(); }

    /// The result of finished work; throws its error.
    T Result() const {
        switch (state->Status()) {
            case TaskStatus::Running:
                throw InvalidOperationError("The task has not ended yet");
            case TaskStatus::Failed:
                std::rethrow_exception(state->Error());
            case TaskStatus::Cancelled:
                throw CancelledError("The task was cancelled");
            case TaskStatus::Succeeded:
                break;
        }
        if constexpr (!std::is_void_v<T>) return *state->value;
    }

    /// Calls back once it has ended: on the main thread when asked for from there.
    void Then(Action callback) const {
        const auto kept = state;  // the callback may end whoever holds this task
        kept->Then(std::move(callback));
    }

    template <class V>
    static Task FromResult(V&& value) {
        const TaskSource<T> source;
        source.SetResult(std::forward<V>(value));
        return source.GetTask();
    }
    static Task Completed() requires(std::is_void_v<T>) {
        const TaskSource<T> source;
        source.SetResult();
        return source.GetTask();
    }

    bool await_ready() const { return IsCompleted(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> caller) const {
        Then(Detail::Suspended(caller, caller.promise().owner));
    }
    T await_resume() const { return Result(); }

private:
    friend class TaskSource<T>;
    explicit Task(std::shared_ptr<State> state) : state(std::move(state)) {}
    std::shared_ptr<State> state;
};

/// The side of a task that finishes it by hand: for callbacks that end a wait. Copies finish the same task;
/// when the last one goes without having done so, the task counts as cancelled.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(end->state); }

    /// False when it has ended already.
    template <class V>
    bool SetResult(V&& value) const requires(!std::is_void_v<T>) {
        return end->state->Finish(TaskStatus::Succeeded, nullptr, [&] { end->state->value.emplace(std::forward<V>(value)); });
    }
    bool SetResult() const requires(std::is_void_v<T>) { return end->state->Finish(TaskStatus::Succeeded, nullptr); }
    bool SetError(std::exception_ptr error) const {
        try {
            std::rethrow_exception(error);
        } catch (const CancelledError&) {
            return end->state->Finish(TaskStatus::Cancelled, nullptr);
        } catch (...) {
            return end->state->Finish(TaskStatus::Failed, error);
        }
    }
    /// Those who wait go on later, since who cancels is often in the middle of ending something.
    bool SetCancelled() const { return end->state->Finish(TaskStatus::Cancelled, nullptr, {}, true); }

private:
    struct End {
        std::shared_ptr<Detail::TaskState<T>> state = std::make_shared<Detail::TaskState<T>>();
        End() = default;
        End(const End&) = delete;
        ~End() { state->Finish(TaskStatus::Cancelled, nullptr, {}, true); }
    };
    std::shared_ptr<End> end = std::make_shared<End>();
};

namespace Detail {

template <class T>
struct TaskPromiseBase {
    TaskSource<T> source;
    LifeToken owner;

    TaskPromiseBase() = default;
    /// Gets the coroutine's own parameters, the object of a method first.
    template <class First, class... Rest>
    explicit TaskPromiseBase(First& first, Rest&...) {
        if constexpr (std::is_polymorphic_v<First>) owner = IdentityOf(AsObject(&first));
    }

    Task<T> get_return_object() { return source.GetTask(); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void unhandled_exception() { source.SetError(std::current_exception()); }
};

}  // namespace Detail

template <class T>
struct Task<T>::promise_type : Detail::TaskPromiseBase<T> {
    using Detail::TaskPromiseBase<T>::TaskPromiseBase;
    template <class V>
    void return_value(V&& value) {
        this->source.SetResult(std::forward<V>(value));
    }
};
template <>
struct Task<void>::promise_type : Detail::TaskPromiseBase<void> {
    using TaskPromiseBase::TaskPromiseBase;
    void return_void() { source.SetResult(); }
};

}  // namespace Engine
