/*
 * Turns a list of entries into one sequence of tweens. Initialize makes one animation per entry at
 * the same index, and Animate then walks both lists side by side to decide how each tween is
 * placed. Until Initialize has run there are no animations, so Animate returns an empty sequence.
 */
#include "uikit/animations/DynamicElement.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void DynamicElement::Initialize() {
    // Making an animation records the object's current value as its original, so a second pass
    // could record a value halfway through a running animation.
    if (!animationTweens.empty()) return;
    for (const TweenSettings& settings : animationsSettings) animationTweens.push_back(MakeAnimationTween(settings));
}

Engine::AnyTween DynamicElement::Animate(AnimationTargetValueType type) {
    // Running tweens are finished before new ones are made, so that two never drive the same
    // object.
    CompleteAll();
    tweensSequence = Tweens::Sequence().SetTarget(GetTransform()).OnComplete(this, [this] { OnSequenceComplete.Raise(this); });
    for (size_t i = 0; i < animationTweens.size(); ++i) {
        // An entry of unknown type is null but keeps its place, so index i still fits its
        // settings.
        if (!animationTweens[i]) continue;
        const Engine::AnyTween tween = animationTweens[i]->Animate(type);
        if (animationsSettings[i].joinType == JoinType::Append) tweensSequence.Append(tween);
        else tweensSequence.Join(tween);
    }
    return tweensSequence;
}

void DynamicElement::ForceSetTargetValue(AnimationTargetValueType type) {
    Tweens::Complete(GetTransform(), Engine::TweenMatch::Target);
    for (const auto& tween : animationTweens)
        if (tween) tween->ForceSetTargetValue(type);
}

Engine::AnyTween DynamicElement::StartAnimationFromStartValue() {
    ForceSetTargetValue(AnimationTargetValueType::Start);
    return Animate(AnimationTargetValueType::Target);
}

/// Also completes other tweens of the same objects.
void DynamicElement::CompleteAll() {
    tweensSequence.Complete();
    for (const TweenSettings& settings : animationsSettings)
        if (settings.target) Tweens::Complete(settings.target->GetTransform(), Engine::TweenMatch::Target);
}

}  // namespace Modules::UiKit
