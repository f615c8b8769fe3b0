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

/// Which frame steps a class of components takes part in.
struct ComponentSteps {
    static constexpr unsigned Update = 1, LateUpdate = 2, PhysicsStep = 4;

    /// A step that nobody overrode still has the type of the base's.
    template <class U, class L, class P>
    static constexpr unsigned Of(U, L, P) {
        using Untouched = void (Component::*)();
        return (std::is_same_v<U, Untouched> ? 0 : Update) | (std::is_same_v<L, Untouched> ? 0 : LateUpdate) |
               (std::is_same_v<P, Untouched> ? 0 : PhysicsStep);
    }
};

/// A part of a scene object's behaviour. Derived classes override the steps they take part in and end
/// with REFLECT, which also makes them usable from data.
///
/// Wake and enable run before the call returns that adds the component to an active object or
/// activates the object; start runs once before the first update. Disable and destroy run at the
/// end of the frame in which it is destroyed. An error in a step is logged and ends that step only.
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
    /// Between its enable and its disable step.
    bool IsRunning() const { return running; }

    template <class T>
    T* GetComponent() const;
    template <class T>
    T* GetComponentInParent(bool withInactive = false) const;
    template <class T>
    T* GetComponentInChildren(bool withInactive = false) const;
    template <class T>
    std::vector<T*> GetComponentsInChildren(bool withInactive = false) const;

    /// Starts a routine that ends with this object's activity at the latest.
    RoutineHandle StartRoutine(Routine routine);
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

    /// Adds a handler that leaves by itself: what is heard from the enable step on ends with the
    /// disable step, what is heard from the wake step on ends with the destroy step.
    template <class... Args, class T, class Method>
    void Listen(Event<Args...>& event, T* receiver, Method method) {
        const Delegate<void(Args...)> handler(receiver, method);
        event.Add(handler);
        LeaveLater(event, handler);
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
    void LeaveLater(AnyEvent& event, const AnyDelegate& handler);
    void Leave(bool all);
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
    unsigned sequence = 0;  // order of adding
    bool enabled = true;
    bool woken = false;
    bool running = false;
    bool started = false;
    bool enabling = false;  // in its enable step or after it
    bool destroying = false;

    REFLECT(Component, Object)
};

}  // namespace Engine

#include "engine/scene/SceneObject.h"
