#pragma once
#include "engine/scene/SceneObject.h"
#include "platform/bridge/JavaValue.h"

namespace Modules::General {

/// Determines when and where a callback from the plug-in runs.
class KxAndroidCallback {
public:
    using Callback = Engine::Delegate<void(const JavaValues&)>;

    /// If the time is negative, it runs immediately on the plug-in's thread. Otherwise it runs on the main
    /// thread after that many real seconds (0: in the scheduler's next step), provided the target still exists.
    void Setup(Callback callback, float time, Engine::SceneObject* target);
    const Callback& ProxyCallback() const { return proxyCallback; }
    void DynamicInvoke(const JavaValues& arguments) const;

private:
    Callback proxyCallback;
    float time = -1;
    Engine::Ref<Engine::SceneObject> target;
};

}  // namespace Modules::General
