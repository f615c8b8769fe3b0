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
    AndroidJavaProxyCallback(KxAndroidCallback::Callback callback, size_t argumentCount, float delay) : argumentCount(argumentCount) {
        if (!dummyObject) dummyObject = SceneObject::Create("AndroidCallbacksDummy");  // the first is created on the main thread
        proxyCallback.Setup(std::move(callback), delay, dummyObject);
    }
    void OnCallback(const JavaValues& arguments) override {
        if (arguments.size() != argumentCount) throw ArgumentError("The plug-in passed a wrong number of arguments to a callback");
        proxyCallback.DynamicInvoke(arguments);
    }

private:
    size_t argumentCount;
    KxAndroidCallback proxyCallback;
};

JavaProxyPtr KxAndroidJavaCallback::MakeProxy(KxAndroidCallback::Callback callback, size_t argumentCount, float delay) {
    return ThreadDispatcher::CheckThreadAttach(
        [&] { return std::make_shared<AndroidJavaProxyCallback>(std::move(callback), argumentCount, delay); });
}

}  // namespace Modules::General
