#pragma once
#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

/// Settings with a single instance, loaded from the file `content/RateUsSettings.json`, named like the class. Without
/// that file the defaults are used.
///
///     class RateUsSettings : public ScriptableSingleton<RateUsSettings> { ... REFLECT(RateUsSettings, Engine::Asset, ...) };
template <class T>
class ScriptableSingleton : public Engine::Asset {
public:
    static T& Instance() {
        if (!Find()) {
            CustomDebug::LogWarning("No instance of " + FileName() + " found, using default values");
            static const Engine::Statics::Reset reset{[] { delete std::exchange(defaults, nullptr); }};
            cachedInstance = defaults = new T();
        }
        return *cachedInstance;
    }
    static bool DoesInstanceExist() { return Find() != nullptr; }
    static const std::string& FileName() { return Engine::TypeOf<T>().name; }

private:
    static T* Find() {
        if (!cachedInstance) cachedInstance = Engine::Resources::Load<T>(FileName());
        return cachedInstance;
    }

    inline static Engine::Ref<T> cachedInstance;
    inline static T* defaults = nullptr;  // never destroyed at exit, like loaded assets
};

}  // namespace Modules::General
