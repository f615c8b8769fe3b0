#pragma once
#include "engine/base/TaskState.h"

namespace Engine {

template <class T>
class TaskSource;

/// Work that may finish later, with a value, an error or a cancellation.
///
/// A function that returns a task can await others with co_await:
///
///     Task<int> Shop::LoadPrice() {
///         const std::string text = co_await Download("price");
///         co_return ParseInt(text).value();
///     }
///
/// It starts immediately and runs to its first co_await. If that is on the main thread, it continues there,
/// whichever thread finishes the awaited task; otherwise on the thread pool. Callers may ignore the returned
/// task: an error that no code looks at is logged. Copies refer to the same work.
///
/// If it is a method of an Object, it ends with the object: after that it never continues, and the task is
/// cancelled. The same holds for functions whose first parameter is a reference to an Object. Lambdas have no
/// such owner, and must outlive the coroutine if they capture anything.
///
/// g++ 12 destroys lambdas inside a co_await expression twice, and rejects co_await inside braces. So give the
/// lambda a name, and store the awaited result in a variable.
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

    /// The result of a finished task; rethrows its error. An empty Task<> counts as finished.
    T Result() const {
        if (IsEmpty()) {
            if constexpr (std::is_void_v<T>) return;
            else throw InvalidOperationError("An empty task has no result");
        }
        switch (state->Status()) {
            case TaskStatus::Running:
                throw InvalidOperationError("The task has not finished yet");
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
        const auto kept = state;  // the callback may destroy this task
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

    bool await_ready() const { return IsEmpty() || IsCompleted(); }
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

/// Creates a task and sets its result, for turning callbacks into something to await:
///
///     const TaskSource<int> source;
///     StartDownload([source](int size) { source.SetResult(size); });
///     return source.GetTask();
///
/// Copies finish the same task. If the last copy is destroyed without a result, the task is cancelled.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(shared->state); }

    // These return false if the task was already finished.
    template <class V>
    bool SetResult(V&& value) const requires(!std::is_void_v<T>) {
        return shared->state->Finish(TaskStatus::Succeeded, nullptr, [&] { shared->state->value.emplace(std::forward<V>(value)); });
    }
    bool SetResult() const requires(std::is_void_v<T>) { return shared->state->Finish(TaskStatus::Succeeded, nullptr); }
    bool SetError(std::exception_ptr error) const {
        try {
            std::rethrow_exception(error);
        } catch (const CancelledError&) {
            return shared->state->Finish(TaskStatus::Cancelled, nullptr);
        } catch (...) {
            return shared->state->Finish(TaskStatus::Failed, error);
        }
    }
    /// Never resumes waiting coroutines within this call, since callers are often in the middle of cleaning up.
    bool SetCancelled() const { return shared->state->Finish(TaskStatus::Cancelled, nullptr, {}, true); }

private:
    struct Shared {
        std::shared_ptr<Detail::TaskState<T>> state = std::make_shared<Detail::TaskState<T>>();
        Shared() = default;
        Shared(const Shared&) = delete;
        ~Shared() { state->Finish(TaskStatus::Cancelled, nullptr, {}, true); }
    };
    std::shared_ptr<Shared> shared = std::make_shared<Shared>();
};

// What the compiler needs for coroutines that return a task.

namespace Detail {

template <class T>
struct TaskPromiseBase {
    TaskSource<T> source;
    LifeToken owner;

    TaskPromiseBase() = default;
    /// Receives the coroutine's parameters; for methods the first one is the object.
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
