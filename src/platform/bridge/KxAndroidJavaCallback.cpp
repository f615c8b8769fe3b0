#include "platform/bridge/KxAndroidJavaCallback.h"

#include "engine/base/Statics.h"

namespace Modules::General {

using namespace Engine;

/// The target for callbacks waiting for the main thread.
static Ref<SceneObject> dummyObject;
static const Statics::Reset reset{[] { dummyObject = nullptr; }};

/// The object passed to the plug-in.
class AndroidJavaProxyCallback final : public JavaProxy {
public:
    AndroidJavaProxyCallback(KxAndroidCallback::Callback callback, size_t argumentCount, float time) : argumentCount(argumentCount) {
        if (!dummyObject) dummyObject = SceneObject::Create("AndroidCallbacksDummy");  // the first is created on the main thread
        proxyCallback.Setup(std::move(callback), time, dummyObject);
    }
    void OnCallback(const JavaValues& arguments) override {
        if (arguments.size() != argumentCount) throw ArgumentError("The plug-in calls back with another number of arguments");
        proxyCallback.DynamicInvoke(arguments);
    }

private:
    size_t argumentCount;
    KxAndroidCallback proxyCallback;
};

JavaProxyPtr KxAndroidJavaCallback::MakeProxy(KxAndroidCallback::Callback callback, size_t argumentCount, float time) {
    return ThreadDispatcher::CheckThreadAttach(
        [&] { return std::make_shared<AndroidJavaProxyCallback>(std::move(callback), argumentCount, time); });
}

}  // namespace Modules::General
