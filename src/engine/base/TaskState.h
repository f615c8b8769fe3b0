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

// The implementation behind Task.h. Callers only need TaskStatus.
namespace Engine {

enum class TaskStatus { Running, Succeeded, Failed, Cancelled };

namespace Detail {

/// What a task, its copies and its TaskSource share.
class TaskStateBase {
public:
    TaskStateBase() = default;
    TaskStateBase(const TaskStateBase&) = delete;
    /// Logs the task's error if no code has looked at it.
    ~TaskStateBase();

    /// Sets the result, or returns false if there already is one. Waiting callbacks run before it returns, unless
    /// `callLater` is set or they belong to another thread.
    bool Finish(TaskStatus result, std::exception_ptr error, const std::function<void()>& storeValue = {}, bool callLater = false);
    /// Calls back when finished, or immediately if it already is.
    void Then(Action callback);

    TaskStatus Status() const;
    std::exception_ptr Error() const;

private:
    struct Waiter {
        Action callback;
        bool isOnMainThread;
        void Call(bool later) const;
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

/// The callback that resumes a waiting coroutine. If it is never called, or if the coroutine's owner is destroyed
/// before that, the coroutine is destroyed instead.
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

}  // namespace Engine
