#include "platform/bridge/KxAndroidCallback.h"

#include "framework/scheduler/Scheduler.h"

namespace Modules::General {

void KxAndroidCallback::Setup(Callback callback, float delay, Engine::SceneObject* owner) {
    proxyCallback = std::move(callback);
    time = delay;
    target = owner;
}

void KxAndroidCallback::DynamicInvoke(const JavaValues& arguments) const {
    if (!proxyCallback) return;
    if (!(time >= 0)) return proxyCallback(arguments);
    if (const Engine::SceneObject* owner = target)
        Scheduler::Instance().CallMethodWithDelay(
            owner, [callback = proxyCallback, arguments] { callback(arguments); }, time, true);
}

}  // namespace Modules::General
