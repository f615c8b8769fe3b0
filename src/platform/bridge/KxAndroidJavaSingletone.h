#pragma once
#include "engine/base/Statics.h"
#include "engine/base/TypeInfo.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/ThreadDispatcher.h"

namespace Modules::General {

/// The way from a class of the game to the class of the plug-in that bears its name:
///
///     KxAndroidJavaSingletone<KxActivity>::CallStatic("KxActivityShowToast", {text});
template <class T>
class KxAndroidJavaSingletone {
public:
    /// Another name than that of T. It counts only before the first use.
    static void RegisterClassName(std::string name) { className = std::move(name); }

    static const AndroidJavaClass& Instance() {
        if (const AndroidJavaClass* known = instance.load(std::memory_order_acquire)) return *known;
        return ThreadDispatcher::CheckThreadAttach([]() -> const AndroidJavaClass& {
            if (className.empty()) className = Engine::TypeOf<T>().name;
            // Never released: another thread may have made one too, and either serves.
            const auto* made = new AndroidJavaClass("com.ostrakit." + className + "." + className);
            instance.store(made, std::memory_order_release);
            return *made;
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
