#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Plays a controller's clips on its object and the children. Runs before the frame's tweens, so a tween
/// overrides the same value. A clip that has ended no longer writes its values.
class Animator final : public Component {
public:
    /// A parameter, given by name or by a precomputed Hash of the name.
    class Parameter {
    public:
        Parameter(int hash) : hash(hash) {}
        Parameter(std::string_view name) : hash(Hash(name)) {}
        Parameter(const std::string& name) : hash(Hash(name)) {}
        Parameter(const char* name) : hash(Hash(name)) {}
        int hash;
    };
    static int Hash(std::string_view name);

    /// If false, the animator restarts when its object is reactivated, but keeps parameters set in the meantime.
    bool keepsState = false;
    bool unscaledTime = false;
    float speed = 1;

    AnimatorController* Controller() const { return controller; }
    /// Starts another controller at its first state, with default parameters.
    void SetController(AnimatorController* value);

    /// Returns false if there is no such trigger or no controller, so there is no clip to wait for.
    bool SetTrigger(Parameter parameter) { return Set(parameter, 1); }
    void ResetTrigger(Parameter parameter) { Set(parameter, 0); }
    void SetBool(Parameter parameter, bool value) { Set(parameter, value ? 1 : 0); }
    void SetInteger(Parameter parameter, int value) { Set(parameter, static_cast<float>(value)); }
    void SetFloat(Parameter parameter, float value) { Set(parameter, value); }
    bool GetBool(Parameter parameter) const { return Get(parameter) != 0; }
    int GetInteger(Parameter parameter) const { return static_cast<int>(Get(parameter)); }
    float GetFloat(Parameter parameter) const { return Get(parameter); }
    /// In the order of the controller's file.
    std::vector<std::string> TriggerNames() const;

    /// Advances the animation. Update(0) applies pending transitions immediately.
    void Update(float seconds);
    /// Returns to the first state and resets all parameters.
    void Rebind();

    /// Empty before the first update.
    std::string CurrentState() const;
    /// Progress of the current clip: 1 is its end, 2.5 the middle of the third loop.
    float NormalizedTime() const;
    /// Length of the current clip in seconds.
    float ClipLength() const;

    /// The behaviours of type T, in the order of the states.
    template <class T>
    std::vector<T*> GetBehaviours() {
        std::vector<T*> result;
        for (StateBehaviour* behaviour : Behaviours())
            if (T* found = dynamic_cast<T*>(behaviour)) result.push_back(found);
        return result;
    }
    /// The first of them; null if there is none.
    template <class T>
    T* GetBehaviour() {
        const std::vector<T*> all = GetBehaviours<T>();
        return all.empty() ? nullptr : all.front();
    }

    /// Called by the frame loop.
    static void RunAll();
    /// Called by the frame loop after the tweens. Applies parameters that were set since the animator ran, so that what a
    /// callback activates and triggers doesn't show its old pose for a frame.
    static void RunChanged();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Playback;

    Playback* EnsurePlayback() const;
    bool Set(const Parameter& parameter, float value);
    float Get(const Parameter& parameter) const;
    std::vector<StateBehaviour*> Behaviours() const;

    Ref<AnimatorController> controller;
    // Created on demand. Shared, since a callback may replace it while it is updating.
    mutable std::shared_ptr<Playback> playback;

    REFLECT(Animator, Component, controller, keepsState, unscaledTime, speed)
};

}  // namespace Engine
