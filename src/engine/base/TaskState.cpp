/*
 * Holds the outcome of a task and passes it on to those waiting. Then stores a callback while the
 * task is running, together with the kind of thread it came from; Finish sets the outcome once and
 * sends each callback back to that kind of thread. The mutex guards the status, error and waiters,
 * but callbacks run outside it, since they may use the same task again.
 */
#include "engine/base/TaskState.h"

#include "engine/base/Log.h"
#include "engine/base/Workers.h"

namespace Engine {

namespace Detail {

TaskStateBase::~TaskStateBase() {
    if (status == TaskStatus::Failed && !isErrorSeen) Guarded("task", nullptr, [this] { std::rethrow_exception(error); });
}

bool TaskStateBase::Finish(TaskStatus result, std::exception_ptr newError, const std::function<void()>& storeValue, bool callLater) {
    std::vector<Waiter> waiting;
    {
        std::lock_guard lock(mutex);
        if (status != TaskStatus::Running) return false;
        // The value is stored before the status changes, under the same lock, so whoever sees
        // Succeeded also finds the value.
        if (storeValue) storeValue();
        error = newError;
        status = result;
        waiting.swap(waiters);
    }
    for (const Waiter& waiter : waiting) waiter.Call(callLater);
    return true;
}

void TaskStateBase::Then(Action callback) {
    {
        std::lock_guard lock(mutex);
        if (status == TaskStatus::Running) {
            // The check and this insertion share one lock, so Finish can't slip in between and
            // miss the callback.
            waiters.push_back({std::move(callback), MainThread::IsCurrent()});
            return;
        }
    }
    callback();
}

void TaskStateBase::Waiter::Call(bool later) const {
    // An error in one callback must not affect the others.
    if (!later && isOnMainThread == MainThread::IsCurrent()) Guarded("task callback", nullptr, [this] { callback(); });
    else if (isOnMainThread) MainThread::Post(callback);
    else Workers::Add(callback);
}

TaskStatus TaskStateBase::Status() const {
    std::lock_guard lock(mutex);
    return status;
}

std::exception_ptr TaskStateBase::Error() const {
    isErrorSeen = true;
    std::lock_guard lock(mutex);
    return error;
}

}  // namespace Detail

}  // namespace Engine
