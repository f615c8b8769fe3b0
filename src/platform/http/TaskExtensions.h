#pragma once
#include "engine/base/Cancellation.h"

namespace Http {

/// Helpers for waiting, used by server clients.
class TaskExtensions {
public:
    /// Calls the action on the main thread in one of the next frames. Throws if called from another thread; use
    /// the scheduler there.
    template <class F, class... A>
    static void PostToOnMotorThread(F action, A... arguments) {
        RequireMainThread();
        Engine::MainThread::Post([action = std::move(action), ... arguments = std::move(arguments)]() mutable { action(arguments...); });
    }

    /// Completes normally even if cancelled.
    static Engine::Task<> DelayWithoutException(int milliseconds, Engine::CancellationToken cancellationToken = {});
    static Engine::Task<> WaitForInternetReachableAsync(Engine::CancellationToken cancellationToken = {});

private:
    static void RequireMainThread();
};

}  // namespace Http
