#pragma once
#include "engine/base/Statics.h"
#include "engine/scene/SceneObject.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

class ISingletonSceneBehaviour {
public:
    virtual ~ISingletonSceneBehaviour() = default;
    virtual bool IsSingletonObject() const = 0;
};

/// The parent of singletons that were created on demand.
Engine::Transform& AutocreateRoot();

/// The instance of a SingletonSceneBehaviour, which registers itself when it wakes.
template <class T>
class MotorSingleton {
public:
    static T* GetSingleton(bool autoCreate) {
        if (instanceT) return instanceT;
        if (autoCreate && !destroySingletonCalled) {
            instanceT = Engine::SceneObject::Create(Name(), &AutocreateRoot())->AddComponent<T>();
            CustomDebug::LogWarning("Create singleton : " + Name());
        }
        return instanceT;
    }
    static bool HasFoundInstance() { return instanceT; }

    static void InternalAwake(T* instance) {
        static const Engine::Statics::Reset reset{[] {
            instanceT = nullptr;
            globalInstanceCount = 0;
            destroySingletonCalled = false;
        }};
        if (++globalInstanceCount > 1) CustomDebug::LogWarning("More than one awake of SingletonSceneBehaviour " + Name());
        else instanceT = instance;
    }
    static void InternalDestroy() {
        if (globalInstanceCount <= 0) return CustomDebug::LogWarning("More than one destroy of SingletonSceneBehaviour " + Name());
        if (--globalInstanceCount > 0) return;
        destroySingletonCalled = true;
        instanceT = nullptr;
    }

private:
    static const std::string& Name() { return Engine::TypeOf<T>().name; }

    inline static Engine::Ref<T> instanceT;
    inline static int globalInstanceCount = 0;
    inline static bool destroySingletonCalled = false;  // set when the last one is destroyed; after that, no other is created
};

/// A component with a single instance, which T::Instance() creates on demand. After it is destroyed, Instance()
/// returns null: check for that in OnDisable and OnDestroy.
///
///     class GameManager : public SingletonSceneBehaviour<GameManager> { ... REFLECT(GameManager, Engine::Component, ...) };
template <class T>
class SingletonSceneBehaviour : public Engine::Component, public ISingletonSceneBehaviour {
public:
    static T* Instance() { return MotorSingleton<T>::GetSingleton(true); }
    static T* InstanceIfExist() { return MotorSingleton<T>::GetSingleton(false); }
    static bool HasFoundInstance() { return MotorSingleton<T>::HasFoundInstance(); }
    bool IsSingletonObject() const override { return true; }

protected:
    // Overrides must call these first.
    void OnWake() override {
        if (IsSingletonObject()) MotorSingleton<T>::InternalAwake(static_cast<T*>(this));
    }
    void OnDestroy() override {
        if (IsSingletonObject()) MotorSingleton<T>::InternalDestroy();
    }
};

}  // namespace Modules::General
