#pragma once
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Reflect.h"
#include "engine/scene/Routine.h"

namespace Engine {

class Collider;
class Component;
class SceneObject;
class Transform;

/// Which frame steps a component class implements.
struct ComponentSteps {
    static constexpr unsigned Update = 1, LateUpdate = 2, PhysicsStep = 4;

    /// From pointers to a class's methods for these steps. If a method isn't overridden, its type still
    /// names Component.
    template <class U, class L, class P>
    static constexpr unsigned Of(U, L, P) {
        using NotOverridden = void (Component::*)();
        return (std::is_same_v<U, NotOverridden> ? 0 : Update) | (std::is_same_v<L, NotOverridden> ? 0 : LateUpdate) |
               (std::is_same_v<P, NotOverridden> ? 0 : PhysicsStep);
    }
};

/// A part of a scene object's behaviour. Override the steps you need and end the class with REFLECT, which also
/// makes it usable from JSON.
///
/// Adding it to an active object, or activating the object, calls OnWake (once) and OnEnable immediately.
/// OnStart runs once before the first update; OnDisable and OnDestroy at the end of the frame in which it is
/// destroyed. An exception in a step is logged and ends only that step.
class Component : public Object {
public:
    using StepSet = ComponentSteps;

    Component();
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    ~Component() override;

    SceneObject& Owner() const { return *owner; }
    Transform& GetTransform() const;

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    const TypeInfo& Type() const { return *type; }
    /// True between OnEnable and OnDisable.
    bool IsRunning() const { return running; }

    template <class T>
    T* GetComponent() const;
    template <class T>
    T* GetComponentInParent(bool withInactive = false) const;
    template <class T>
    T* GetComponentInChildren(bool withInactive = false) const;
    template <class T>
    std::vector<T*> GetComponentsInChildren(bool withInactive = false) const;

    /// Starts a coroutine; it is stopped at the latest when this object is deactivated.
    RoutineHandle StartRoutine(Routine routine);
    /// No-op if another component started it.
    void StopRoutine(const RoutineHandle& routine);
    void StopAllRoutines();

protected:
    virtual void OnWake() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnPhysicsStep() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnTriggerEnter(Collider&) {}
    virtual void OnTriggerExit(Collider&) {}

    /// Subscribes to an event and unsubscribes automatically: after OnDisable if called from OnEnable or later,
    /// after OnDestroy if called from OnWake.
    template <class... Args, class T, class Method>
    void Listen(Event<Args...>& event, T* receiver, Method method) {
        const Delegate<void(Args...)> handler(receiver, method);
        event.Add(handler);
        TrackSubscription(event, handler);
    }
    template <class... Args, class R, class C, class... Taken>
    void Listen(Event<Args...>& event, R (C::*method)(Taken...)) {
        Listen(event, static_cast<C*>(this), method);
    }

private:
    friend class SceneObject;
    friend class Scene;
    friend class StepList;
    friend class Transform;
    friend class Physics;
    friend class Instantiation;

    struct Subscription {
        AnyEvent* event;
        LifeToken eventLife;
        AnyDelegate handler;
        bool endsWithDisable;
    };

    void Wake();
    void ApplyRunning();
    void TrackSubscription(AnyEvent& event, const AnyDelegate& handler);
    void Unsubscribe(bool all);
    void StepDisable();
    void StepDestroy();
    static bool StepsBefore(const Component* a, const Component* b);
    template <class F>
    void Step(const char* name, F&& step) {
        try {
            step();
        } catch (...) {
            LogStepError(name);
        }
    }
    void LogStepError(const char* name);

    SceneObject* owner = nullptr;
    const TypeInfo* type = nullptr;
    std::vector<Subscription> subscriptions;
    unsigned sequence = 0;  // order in which components were added
    bool enabled = true;
    bool woken = false;
    bool running = false;
    bool started = false;
    bool unsubscribesOnDisable = false;  // true from OnEnable to the end of OnDisable, for subscriptions made then
    bool destroying = false;

    REFLECT(Component, Object)
};

}  // namespace Engine

#include "engine/scene/SceneObject.h"
