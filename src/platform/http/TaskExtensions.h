#pragma once
#include "engine/base/Cancellation.h"

namespace Http {

/// Small waits for whoever speaks with servers.
class TaskExtensions {
public:
    /// Calls the action on the main thread in one of its next frames. Only for callers that are there already;
    /// others are an error and use the scheduler.
    template <class F, class... A>
    static void PostToOnMotorThread(F action, A... arguments) {
        RequireMainThread();
        Engine::MainThread::Post([action = std::move(action), ... arguments = std::move(arguments)]() mutable { action(arguments...); });
    }

    /// Ends as usual also when it is cancelled.
    static Engine::Task<> DelayWithoutException(int milliseconds, Engine::CancellationToken cancellationToken = {});
    static Engine::Task<> WaitForInternetReachableAsync(Engine::CancellationToken cancellationToken = {});

private:
    static void RequireMainThread();
};

}  // namespace Http
