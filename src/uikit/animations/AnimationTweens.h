#pragma once
#include <memory>

#include "engine/base/Color.h"
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

enum class TweenType { Move, LocalMove, AnchoredMove, Rotate, LocalRotate, Scale, Fade, Color };
REFLECT_ENUM(TweenType, Move, LocalMove, AnchoredMove, Rotate, LocalRotate, Scale, Fade, Color)

enum class JoinType {
    Join,    // alongside the entry before
    Append,  // after everything so far
};
REFLECT_ENUM(JoinType, Join, Append)

/// The two ends of a movement. The target is what the thing was made with, the start what its entry says.
enum class AnimationTargetValueType { None, Target, Start };
REFLECT_ENUM(AnimationTargetValueType, None, Target, Start)

/// One entry of a DynamicElement: what moves, how, and from where.
struct TweenSettings {
    Engine::Ref<Engine::SceneObject> target;
    TweenType type = TweenType::Move;
    JoinType joinType = JoinType::Join;
    float delay = 0;
    float duration = 0;
    Engine::Ease ease = Engine::Ease::Linear;  // by name or as a curve
    bool inverted = false;                     // the other way round: from what the thing was to the value
    // The value that the type speaks of: an alpha; a place, Euler angles or a scale; a colour.
    float floatValue = 0;
    Engine::Vector3 vectorValue{0, 0, 0};
    Engine::Color colorValue;

    REFLECT_RECORD(TweenSettings, target, type, joinType, delay, duration, ease, inverted, floatValue, vectorValue, colorValue)
};

/// Brings something to either end of its way, slowly or at once.
class IAnimationTween {
public:
    virtual ~IAnimationTween() = default;
    virtual Engine::AnyTween Animate(AnimationTargetValueType type) = 0;
    virtual void ForceSetTargetValue(AnimationTargetValueType type) = 0;
};

/// The one for the entry's type. What the thing is like at this moment counts as its own value.
std::unique_ptr<IAnimationTween> MakeAnimationTween(const TweenSettings& settings);

}  // namespace Modules::UiKit
