#pragma once
#include "engine/scene/SceneObject.h"
#include "platform/bridge/JavaValue.h"

namespace Modules::General {

/// Decides when a callback of the game runs that the plug-in calls from a thread of its own.
class KxAndroidCallback {
public:
    using Callback = Engine::Delegate<void(const JavaValues&)>;

    /// A time below 0 runs it at once, on the plug-in's thread. Any other waits so many real seconds and
    /// runs it on the main thread, 0 at the scheduler's next step, for as long as the target lives.
    void Setup(Callback callback, float time, Engine::SceneObject* target);
    const Callback& ProxyCallback() const { return proxyCallback; }
    void DynamicInvoke(const JavaValues& arguments) const;

private:
    Callback proxyCallback;
    float time = -1;
    Engine::Ref<Engine::SceneObject> target;
};

}  // namespace Modules::General
