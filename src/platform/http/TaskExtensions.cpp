/*
 * Implements the waiting helpers and the thread check behind PostToOnMotorThread.
 */
#include "platform/http/TaskExtensions.h"

#include "engine/base/Log.h"
#include "engine/net/Internet.h"

namespace Http {

using namespace Engine;

static constexpr int PollInterval = 1000;  // milliseconds

void TaskExtensions::RequireMainThread() {
    if (MainThread::IsCurrent()) return;
    constexpr const char* message = "Current SynchronizationContext is null.";
    Log::Error(message);
    throw NullReferenceError(message);
}

// Cancellation ends the wait early, and the caller can't tell that from a full delay.
Task<> TaskExtensions::DelayWithoutException(int milliseconds, CancellationToken cancellationToken) {
    try {
        co_await Delay(milliseconds, cancellationToken);
    } catch (const Error&) {  // cancelled
    }
}

// Returns without a pause if already reachable. Here the error of a cancelled Delay does reach the
// caller.
Task<> TaskExtensions::WaitForInternetReachableAsync(CancellationToken cancellationToken) {
    while (!Internet::IsReachable()) co_await Delay(PollInterval, cancellationToken);
}

}  // namespace Http
