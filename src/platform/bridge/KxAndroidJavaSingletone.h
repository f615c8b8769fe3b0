#pragma once
#include "engine/base/Statics.h"
#include "engine/base/TypeInfo.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/ThreadDispatcher.h"

namespace Modules::General {

/// Calls the plug-in class that has the same name as T:
///
///     KxAndroidJavaSingletone<KxActivity>::CallStatic("KxActivityShowToast", {text});
template <class T>
class KxAndroidJavaSingletone {
public:
    /// Overrides the name of T. Only has an effect before the first use.
    static void RegisterClassName(std::string name) { className = std::move(name); }

    static const AndroidJavaClass& Instance() {
        if (const AndroidJavaClass* existing = instance.load(std::memory_order_acquire)) return *existing;
        return ThreadDispatcher::CheckThreadAttach([]() -> const AndroidJavaClass& {
            if (className.empty()) className = Engine::TypeOf<T>().name;
            // Never freed: two threads may create one at the same time, and either may be in use.
            const auto* created = new AndroidJavaClass("com.ostrakit." + className + "." + className);
            instance.store(created, std::memory_order_release);
            return *created;
        });
    }

    static void CallStatic(const std::string& methodName, const JavaValues& arguments = {}) {
        ThreadDispatcher::CheckThreadAttach([&] { Instance().CallStatic(methodName, arguments); });
    }
    template <class R>
    static R CallStatic(const std::string& methodName, const JavaValues& arguments = {}) {
        return ThreadDispatcher::CheckThreadAttach([&] { return Instance().template CallStatic<R>(methodName, arguments); });
    }

private:
    inline static std::string className;
    inline static std::atomic<const AndroidJavaClass*> instance{nullptr};
};

}  // namespace Modules::General
