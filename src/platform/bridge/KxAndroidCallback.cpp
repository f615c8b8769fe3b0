/*
 * Stores a delegate with its delay and target, then either calls it at once on the calling thread
 * or queues copies of it and the arguments with the scheduler, tied to the target.
 */
#include "platform/bridge/KxAndroidCallback.h"

#include "framework/scheduler/Scheduler.h"

namespace Modules::General {

void KxAndroidCallback::Setup(Callback callback, float time, Engine::SceneObject* owner) {
    proxyCallback = std::move(callback);
    delay = time;
    target = owner;
}

void KxAndroidCallback::DynamicInvoke(const JavaValues& arguments) const {
    if (!proxyCallback) return;
    // Written as a negation so that a NaN delay also takes the immediate path.
    if (!(delay >= 0)) return proxyCallback(arguments);
    if (const Engine::SceneObject* owner = target)
        Scheduler::Instance().CallMethodWithDelay(
            owner, [callback = proxyCallback, arguments] { callback(arguments); }, delay, true);
}

}  // namespace Modules::General
