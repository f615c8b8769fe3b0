#pragma once
#include "engine/scene/SceneObject.h"
#include "platform/bridge/JavaValue.h"

namespace Modules::General {

/// A callback from the plug-in, and the thread on which it runs.
class KxAndroidCallback {
public:
    using Callback = Engine::Delegate<void(const JavaValues&)>;

    /// With a negative delay, it runs immediately on the plug-in's thread. Otherwise it runs on the main thread after
    /// that many seconds of real time (0: in the scheduler's next step), if the target still exists.
    void Setup(Callback callback, float delay, Engine::SceneObject* target);
    const Callback& ProxyCallback() const { return proxyCallback; }
    void DynamicInvoke(const JavaValues& arguments) const;

private:
    Callback proxyCallback;
    float delay = -1;
    Engine::Ref<Engine::SceneObject> target;
};

}  // namespace Modules::General
