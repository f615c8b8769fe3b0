#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <mutex>
#include <optional>
#include <vector>

#include "engine/base/MainThread.h"

namespace Engine {

enum class TaskStatus { Running, Succeeded, Failed, Cancelled };

namespace Detail {

/// What a task, its copies and its promise share.
struct TaskStateBase {
    std::mutex mutex;
    TaskStatus status = TaskStatus::Running;
    std::exception_ptr error;
    std::vector<std::function<void()>> continuations;

    /// The first result stands; later ones are dropped.
    bool Finish(TaskStatus result, std::exception_ptr why, const std::function<void()>& store = {}) {
        std::vector<std::function<void()>> waiting;
        {
            std::lock_guard lock(mutex);
            if (status != TaskStatus::Running) return false;
            if (store) store();
            error = why;
            status = result;
            waiting.swap(continuations);
        }
        for (const auto& go : waiting) go();
        return true;
    }

    /// Calls back when finished; at once when it is already.
    void Then(std::function<void()> go) {
        {
            std::lock_guard lock(mutex);
            if (status == TaskStatus::Running) {
                continuations.push_back(std::move(go));
                return;
            }
        }
        go();
    }

    TaskStatus Status() {
        std::lock_guard lock(mutex);
        return status;
    }
};

template <class T>
struct TaskState : TaskStateBase {
    std::optional<T> value;
};
template <>
struct TaskState<void> : TaskStateBase {};

}  // namespace Detail

template <class T>
class TaskSource;

/// Work that may end later, with a value, an error or cancelled.
///
/// As a coroutine it starts at once and returns at its first wait. Whoever awaits a task on the main
/// thread goes on there, whichever thread finishes it. Copies speak of the same work.
///
///     Task<int> Load() { const std::string text = co_await Fetch(); co_return Parse(text); }
///
/// Await into a variable first: g++ 12 gives up on co_await inside a braced list.
template <class T = void>
class Task {
public:
    using State = Detail::TaskState<T>;
    struct promise_type;

    Task() = default;

    bool IsEmpty() const { return !state; }
    bool IsCompleted() const { return state && state->Status() != TaskStatus::Running; }
    TaskStatus Status() const { return state->Status(); }
    std::exception_ptr Exception() const { return state->error; }

    /// The result of finished work; throws its error.
    T Result() const {
        switch (state->Status()) {
            case TaskStatus::Running:
                throw InvalidOperationError("The task has not ended yet");
            case TaskStatus::Failed:
                std::rethrow_exception(state->error);
            case TaskStatus::Cancelled:
                throw CancelledError("The task was cancelled");
            case TaskStatus::Succeeded:
                break;
        }
        if constexpr (!std::is_void_v<T>) return *state->value;
    }

    /// Calls back once it has ended: on the main thread when asked for from there.
    void Then(std::function<void()> callback) const {
        state->Then([callback = std::move(callback), toMain = MainThread::IsCurrent()] {
            if (toMain && !MainThread::IsCurrent()) MainThread::Post(callback);
            else callback();
        });
    }

    template <class V>
    static Task FromResult(V&& value) {
        Task task(std::make_shared<State>());
        task.state->value.emplace(std::forward<V>(value));
        task.state->status = TaskStatus::Succeeded;
        return task;
    }
    static Task Completed() requires(std::is_void_v<T>) {
        Task task(std::make_shared<State>());
        task.state->status = TaskStatus::Succeeded;
        return task;
    }

    bool await_ready() const { return IsCompleted(); }
    void await_suspend(std::coroutine_handle<> caller) const {
        Then([caller] { caller.resume(); });
    }
    T await_resume() const { return Result(); }

private:
    friend class TaskSource<T>;
    explicit Task(std::shared_ptr<State> state) : state(std::move(state)) {}
    std::shared_ptr<State> state;
};

/// The side of a task that finishes it by hand: for callbacks that end a wait.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(state); }

    /// False when it has ended already.
    template <class V>
    bool SetResult(V&& value) const requires(!std::is_void_v<T>) {
        return state->Finish(TaskStatus::Succeeded, nullptr, [&] { state->value.emplace(std::forward<V>(value)); });
    }
    bool SetResult() const requires(std::is_void_v<T>) { return state->Finish(TaskStatus::Succeeded, nullptr); }
    bool SetError(std::exception_ptr error) const {
        try {
            std::rethrow_exception(error);
        } catch (const CancelledError&) {
            return SetCancelled();
        } catch (...) {
            return state->Finish(TaskStatus::Failed, error);
        }
    }
    bool SetCancelled() const { return state->Finish(TaskStatus::Cancelled, nullptr); }

private:
    std::shared_ptr<Detail::TaskState<T>> state = std::make_shared<Detail::TaskState<T>>();
};

namespace Detail {

template <class T>
struct TaskPromiseBase {
    TaskSource<T> source;
    Task<T> get_return_object() { return source.GetTask(); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void unhandled_exception() { source.SetError(std::current_exception()); }
};

}  // namespace Detail

template <class T>
struct Task<T>::promise_type : Detail::TaskPromiseBase<T> {
    template <class V>
    void return_value(V&& value) {
        this->source.SetResult(std::forward<V>(value));
    }
};
template <>
struct Task<void>::promise_type : Detail::TaskPromiseBase<void> {
    void return_void() { source.SetResult(); }
};

/// Ends when all have, at once when there are none. Throws the first error in their order.
Task<> WhenAll(std::vector<Task<>> tasks);

/// Runs work on a thread of the pool.
class Workers {
public:
    template <class F>
    static auto Run(F work) -> Task<std::invoke_result_t<F>> {
        using T = std::invoke_result_t<F>;
        TaskSource<T> source;
        Enqueue([source, work = std::move(work)]() mutable {
            try {
                if constexpr (std::is_void_v<T>) {
                    work();
                    source.SetResult();
                } else {
                    source.SetResult(work());
                }
            } catch (...) {
                source.SetError(std::current_exception());
            }
        });
        return source.GetTask();
    }

    /// Calls work(i) for every number below count, on this thread and on those of the pool that are free.
    /// Returns when all is done; the work must not throw.
    static void ForEach(size_t count, const std::function<void(size_t)>& work);

private:
    static void Enqueue(std::function<void()> work);
};

}  // namespace Engine
