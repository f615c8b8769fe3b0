#pragma once
#include "engine/base/Cancellation.h"

namespace Http {

/// Helpers for waiting, used by server clients.
class TaskExtensions {
public:
    /// Calls the action on the main thread in one of the next frames; null does nothing. Throws if called from another
    /// thread; use the scheduler there.
    template <class... A>
    static void PostToOnMotorThread(std::type_identity_t<Engine::Delegate<void(A...)>> action, A... arguments) {
        RequireMainThread();
        Engine::MainThread::Post([action = std::move(action), ... arguments = std::move(arguments)] { action.Call(arguments...); });
    }

    /// Completes normally even if cancelled.
    static Engine::Task<> DelayWithoutException(int milliseconds, Engine::CancellationToken cancellationToken = {});
    static Engine::Task<> WaitForInternetReachableAsync(Engine::CancellationToken cancellationToken = {});

private:
    static void RequireMainThread();
};

}  // namespace Http
