#pragma once
#include "engine/animation/AnimationClip.h"

namespace Engine {

class Animator;

/// What happens besides the movement while an animator is in a state. Each animator has its own instances.
class StateBehaviour : public Object {
public:
    virtual void OnStateEnter(Animator&) {}
    /// When the way out of the state has ended, its blend included.
    virtual void OnStateExit(Animator&) {}

private:
    REFLECT(StateBehaviour, Object)
};

enum class ParameterKind {
    Trigger,  // stays set until a transition takes it
    Bool,
    Int,
    Float,
};
REFLECT_ENUM(ParameterKind, Trigger, Bool, Int, Float)

/// In data a text: "Shot", "!IsWalking", "Speed > 0.5", "ReactionId == 1".
struct AnimatorCondition {
    enum class Test { IsSet, IsNotSet, Equal, NotEqual, Greater, Less };

    std::string parameter;
    Test test = Test::IsSet;
    float value = 0;
    int index = -1;  // of the parameter

    static bool ReadShort(const nlohmann::ordered_json& json, AnimatorCondition& condition);

    REFLECT_RECORD(AnimatorCondition, parameter, value)
};

/// A way to another state. It is taken when all its conditions hold and the state has played as far as
/// the exit time says: 1 is the end of the clip. Without conditions the exit time is 1 unless given.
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
    std::shared_ptr<AnimationClip> ownClip;  // written here, for what nobody else plays
    float speed = 1;
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
    std::vector<AnimatorTransition> transitions;

    const AnimationClip* Clip() const { return ownClip ? ownClip.get() : clip.Get(); }

    REFLECT_RECORD(AnimatorState, clip, ownClip, speed, behaviours, transitions)
};

/// Which clips an object plays and what leads from one to the next. The first state is where it begins.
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
    std::vector<AnimatorTransition> anyState;  // from wherever it is; looked at first
    /// What a state does not move goes back to how it was authored, instead of staying as it is.
    bool returnsToRest = false;

protected:
    void OnLoaded() override;

private:
    void Resolve(std::vector<AnimatorTransition>& transitions, const std::string& place);

    REFLECT(AnimatorController, Asset, parameters, states, anyState, returnsToRest)
};

}  // namespace Engine
