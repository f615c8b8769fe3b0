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

/// State shared by a task, its copies and its promise.
class TaskStateBase {
public:
    TaskStateBase() = default;
    TaskStateBase(const TaskStateBase&) = delete;
    /// Logs an error that nobody has looked at.
    ~TaskStateBase();

    /// The first result counts; later ones are ignored. Waiters on this thread are resumed before this returns,
    /// unless `resumeLater` is set.
    bool Finish(TaskStatus result, std::exception_ptr why, const std::function<void()>& store = {}, bool resumeLater = false);
    /// Calls back when finished, or immediately if it already is.
    void Then(Action callback);

    TaskStatus Status() const;
    std::exception_ptr Error() const;

private:
    struct Waiter {
        Action callback;
        bool isOnMainThread;
        void Notify(bool later) const;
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

/// A suspended coroutine. It resumes once; if that can no longer happen, it is destroyed.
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

/// Work that may finish later, with a value, an error or a cancellation.
///
/// Coroutines start immediately and run to their first wait. Awaiting on the main thread resumes on the main
/// thread, whichever thread finishes the task; awaiting elsewhere resumes on the thread pool. Copies refer to
/// the same work. An error that nobody looks at is logged, so a task can be fire-and-forget.
///
///     Task<int> Shop::Load() { const std::string text = co_await Fetch(); co_return Parse(text); }
///
/// A coroutine that is a method of an Object ends with it: once the object is destroyed it never resumes, and
/// whoever awaits it sees a cancellation. The same holds for functions whose first parameter is a reference to
/// an Object. Lambdas have no such owner, and their captures are destroyed with them.
///
/// g++ 12: await named tasks only, into a variable; it destroys lambdas inside co_await twice, and rejects co_await in braces.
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

    /// The result of a finished task; rethrows its error.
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

    /// Calls back when it has finished; on the main thread if called from there.
    void Then(Action callback) const {
        const auto kept = state;  // the callback may destroy whoever holds this task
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

/// The producer's side of a task, for turning callbacks into something to await. Copies finish the same task;
/// if the last copy is destroyed first, the task is cancelled.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(end->state); }

    /// False if it was already finished.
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
    /// Waiters resume later, since a caller that cancels is often in the middle of cleaning up.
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
    /// Receives the coroutine's own parameters, `this` first for methods.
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
