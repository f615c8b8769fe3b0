#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Plays the clips of a controller on its object and the children, as parameters and time lead it from
/// state to state. It steps before the tweens of a frame, so a tween on the same value wins while it runs.
/// A clip that has come to its end leaves its values to others.
class Animator final : public Component {
public:
    /// A parameter by name, or by the number that a class has worked out once from the name.
    class Parameter {
    public:
        Parameter(int hash) : hash(hash) {}
        Parameter(std::string_view name) : hash(Hash(name)) {}
        Parameter(const std::string& name) : hash(Hash(name)) {}
        Parameter(const char* name) : hash(Hash(name)) {}
        int hash;
    };
    static int Hash(std::string_view name);

    /// Without it the animator begins anew when its object is switched on again; triggers set meanwhile count.
    bool keepsState = false;
    bool unscaledTime = false;
    float speed = 1;

    AnimatorController* Controller() const { return controller; }
    /// Begins with the first state of another controller; the parameters are set back.
    void SetController(AnimatorController* value);

    /// False when its controller has no such trigger, or cannot be read: whoever waits for a clip waits in vain.
    bool SetTrigger(Parameter parameter) { return Set(parameter, 1); }
    void ResetTrigger(Parameter parameter) { Set(parameter, 0); }
    void SetBool(Parameter parameter, bool value) { Set(parameter, value ? 1 : 0); }
    void SetInteger(Parameter parameter, int value) { Set(parameter, static_cast<float>(value)); }
    void SetFloat(Parameter parameter, float value) { Set(parameter, value); }
    bool GetBool(Parameter parameter) const { return Get(parameter) != 0; }
    int GetInteger(Parameter parameter) const { return static_cast<int>(Get(parameter)); }
    float GetFloat(Parameter parameter) const { return Get(parameter); }
    /// In the order of the controller.
    std::vector<std::string> TriggerNames() const;

    /// Moves on by so many seconds. By 0, transitions that are due are taken and shown in this very call.
    void Update(float seconds);
    /// Back to the first state and to parameters that are not set.
    void Rebind();

    /// Empty before the first update.
    std::string CurrentState() const;
    /// How far the present clip has got: 1 is its end, 2.5 the middle of its third round.
    float NormalizedTime() const;
    /// Seconds of the present clip.
    float ClipLength() const;

    /// The first of its class among the behaviours of the controller, in the order of the states.
    template <class T>
    T* GetBehaviour() {
        for (StateBehaviour* behaviour : Behaviours())
            if (T* found = dynamic_cast<T*>(behaviour)) return found;
        return nullptr;
    }

    /// For the frame loop.
    static void RunAll();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Play;

    Play* Ready() const;
    bool Set(const Parameter& parameter, float value);
    float Get(const Parameter& parameter) const;
    std::vector<StateBehaviour*> Behaviours() const;

    Ref<AnimatorController> controller;
    // Made when first asked for. Shared, since a callback may put another in its place while it runs.
    mutable std::shared_ptr<Play> play;

    REFLECT(Animator, Component, controller, keepsState, unscaledTime, speed)
};

}  // namespace Engine
