#pragma once
#include "engine/animation/AnimationClip.h"

namespace Engine {

class Animator;

/// Code that runs while an animator is in a state. Each animator has its own instances.
class StateBehaviour : public Object {
public:
    virtual void OnStateEnter(Animator&) {}
    /// Called when the transition out of the state has finished, blending included.
    virtual void OnStateExit(Animator&) {}

private:
    REFLECT(StateBehaviour, Object)
};

enum class ParameterKind {
    Trigger,  // stays set until a transition uses it
    Bool,
    Int,
    Float,
};
REFLECT_ENUM(ParameterKind, Trigger, Bool, Int, Float)

/// In JSON a string: "Shot", "!IsWalking", "Speed > 0.5", "ReactionId == 1".
struct AnimatorCondition {
    enum class Test { IsSet, IsNotSet, Equal, NotEqual, Greater, Less };

    std::string parameter;
    Test test = Test::IsSet;
    float value = 0;
    int index = -1;  // of the parameter

    static bool ReadShorthand(const nlohmann::ordered_json& json, AnimatorCondition& condition);

    REFLECT_RECORD(AnimatorCondition, parameter, value)
};

/// A transition to another state, taken once all conditions are met and the clip has reached the exit time,
/// where 1 is its end. A looping clip reaches it once in every loop. Without conditions, it defaults to 1.
struct AnimatorTransition {
    std::string to;
    std::vector<AnimatorCondition> when;
    std::optional<float> exitTime;
    float blend = 0;  // seconds
    int index = -1;   // of the state

    REFLECT_RECORD(AnimatorTransition, to, when, exitTime, blend)
};

struct AnimatorState {
    Ref<AnimationClip> clip;
    std::shared_ptr<AnimationClip> ownClip;  // a clip defined in place, for this state only
    float speed = 1;
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
    std::vector<AnimatorTransition> transitions;

    const AnimationClip* Clip() const { return ownClip ? ownClip.get() : clip.Get(); }

    REFLECT_RECORD(AnimatorState, clip, ownClip, speed, behaviours, transitions)
};

/// A state machine of clips. It starts in the first state.
///
///     { "class": "Engine.AnimatorController",
///       "parameters": { "Shot": "Trigger" },
///       "states": {
///         "Idle": { "transitions": [{ "to": "Shot", "when": ["Shot"] }] },
///         "Shot": { "clip": "Animations/Cannon/Shot", "transitions": [{ "to": "Idle", "blend": 0.1 }] } } }
class AnimatorController : public Asset {
public:
    OrderedMap<std::string, ParameterKind> parameters;
    OrderedMap<std::string, AnimatorState> states;
    std::vector<AnimatorTransition> anyState;  // transitions from any state; checked first
    /// Values that the current state doesn't animate are reset to those before the animator started with this
    /// controller. Otherwise they stay as the last state left them.
    bool returnsToRest = false;

protected:
    void OnLoaded() override;

private:
    void Resolve(std::vector<AnimatorTransition>& transitions, const std::string& location);

    REFLECT(AnimatorController, Asset, parameters, states, anyState, returnsToRest)
};

}  // namespace Engine
