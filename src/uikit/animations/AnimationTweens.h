#pragma once
#include <memory>

#include "engine/base/Color.h"
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

enum class TweenType { Move, LocalMove, AnchoredMove, Rotate, LocalRotate, Scale, Fade, Color };
REFLECT_ENUM(TweenType, Move, LocalMove, AnchoredMove, Rotate, LocalRotate, Scale, Fade, Color)

enum class JoinType {
    Join,    // together with the previous entry
    Append,  // after everything so far
};
REFLECT_ENUM(JoinType, Join, Append)

/// The two ends of an animation: Target is the object's original value, Start the value in its entry.
enum class AnimationTargetValueType { None, Target, Start };
REFLECT_ENUM(AnimationTargetValueType, None, Target, Start)

/// An entry of a DynamicElement: what is animated, how, and from where.
struct TweenSettings {
    Engine::Ref<Engine::SceneObject> target;
    TweenType type = TweenType::Move;
    JoinType joinType = JoinType::Join;
    float delay = 0;
    float duration = 0;
    Engine::Ease ease = Engine::Ease::Linear;  // a named ease or a curve
    bool inverted = false;                     // reversed: from the original value to the one given
    // Depending on the type: alpha; position, Euler angles or scale; colour.
    float floatValue = 0;
    Engine::Vector3 vectorValue{0, 0, 0};
    Engine::Color colorValue;

    REFLECT_RECORD(TweenSettings, target, type, joinType, delay, duration, ease, inverted, floatValue, vectorValue, colorValue)
};

/// Animates something to either end, or sets it immediately.
class IAnimationTween {
public:
    virtual ~IAnimationTween() = default;
    virtual Engine::AnyTween Animate(AnimationTargetValueType type) = 0;
    virtual void ForceSetTargetValue(AnimationTargetValueType type) = 0;
};

/// Creates the animation for an entry; null if its type is unknown. The object's current value becomes its Target.
std::unique_ptr<IAnimationTween> MakeAnimationTween(const TweenSettings& settings);

}  // namespace Modules::UiKit
