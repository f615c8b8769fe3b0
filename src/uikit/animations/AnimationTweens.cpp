/*
 * Turns a tween's settings into an object that can animate one property of the target, or set it
 * at once. MakeAnimationTween picks the class by type; its constructor reads the property's
 * present value as the target value and takes the entry value from the settings. Animate and
 * ForceSetTargetValue both choose one of the two through ValueOf and leave the rest to the
 * subclass. So the objects have to be made while the target is in its final state, before an entry
 * value is applied.
 */
#include "uikit/animations/AnimationTweens.h"

#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

namespace {

namespace Tweens = Engine::Tweens;
using Engine::Transform;
using Engine::Tween;
using Engine::Vector3;

/// Common to all types: the two values, and the settings from the entry.
template <class V>
class AnimationTween : public IAnimationTween {
public:
    AnimationTween(const TweenSettings& settings, const V& targetValue, const V& entryValue)
        : settings(settings), targetValue(targetValue), entryValue(entryValue) {}

    Engine::AnyTween Animate(AnimationTargetValueType type) override {
        // Subclasses return the bare tween; delay and ease are added here so that they hold for
        // every type.
        return TweenTo(ValueOf(type)).SetDelay(settings.delay).SetEase(settings.ease);
    }
    void ForceSetTargetValue(AnimationTargetValueType type) override { SetValue(ValueOf(type)); }

protected:
    virtual Tween TweenTo(const V& value) = 0;
    virtual void SetValue(const V& value) = 0;

    // A copy, so the settings passed to the constructor needn't stay alive.
    const TweenSettings settings;

private:
    const V& ValueOf(AnimationTargetValueType type) const {
        // The comparison works as an exclusive or. Target with inverted off is true != false, so
        // targetValue; with inverted on it is true != true, so entryValue. For any other type the
        // two are swapped.
        return (type == AnimationTargetValueType::Target) != settings.inverted ? targetValue : entryValue;
    }
    V targetValue, entryValue;
};

using TweenFunction = Tween (*)(Tweens::Target, const Vector3&, float);

/// For a transform's properties.
template <auto Get, auto Set, TweenFunction Start>
class PoseAnimationTween : public AnimationTween<Vector3> {
public:
    explicit PoseAnimationTween(const TweenSettings& settings)
        : AnimationTween(settings, (settings.target->GetTransform().*Get)(), settings.vectorValue) {}

private:
    Tween TweenTo(const Vector3& value) override { return Start(settings.target, value, settings.duration); }
    void SetValue(const Vector3& value) override { (settings.target->GetTransform().*Set)(value); }
};

using MoveAnimationTween = PoseAnimationTween<&Transform::Position, &Transform::SetPosition, Tweens::Move>;
using LocalMoveAnimationTween = PoseAnimationTween<&Transform::LocalPosition, &Transform::SetLocalPosition, Tweens::MoveLocal>;
using RotateAnimationTween = PoseAnimationTween<&Transform::EulerAngles, &Transform::SetEulerAngles, Tweens::Rotate>;
using LocalRotateAnimationTween = PoseAnimationTween<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, Tweens::RotateLocal>;
using ScaleAnimationTween =
    PoseAnimationTween<&Transform::LocalScale, static_cast<void (Transform::*)(const Vector3&)>(&Transform::SetLocalScale), Tweens::Scale>;

/// Relative to the anchors, which move with the window's edges.
class AnchoredMoveAnimationTween final : public AnimationTween<Vector3> {
public:
    explicit AnchoredMoveAnimationTween(const TweenSettings& settings)
        : AnimationTween(settings, PositionOf(settings.target->GetTransform()), settings.vectorValue) {}

private:
    // The part of the local position that comes from the anchors. With a local x of 300 and an
    // anchored x of 20 it is 280; if the anchors move on to 380, a value of 20 gives a local x of
    // 400. Without a RectTransform it is 0, so the tween works like a local move. Z isn't shifted.
    static Vector3 AnchorsOf(const Transform& transform) {
        const auto* rect = dynamic_cast<const Engine::RectTransform*>(&transform);
        return rect ? Vector3(Engine::Vector2(rect->LocalPosition()) - rect->AnchoredPosition(), 0) : Vector3(0);
    }
    static Vector3 PositionOf(const Transform& transform) { return transform.LocalPosition() - AnchorsOf(transform); }
    static void SetPosition(Transform& transform, const Vector3& value) { transform.SetLocalPosition(value + AnchorsOf(transform)); }

    Tween TweenTo(const Vector3& value) override {
        // The tween gets the two functions rather than an end in local space, so the anchors are
        // read anew at each access.
        return Tweens::To(&settings.target->GetTransform(), &PositionOf, &SetPosition, value, settings.duration);
    }
    void SetValue(const Vector3& value) override { SetPosition(settings.target->GetTransform(), value); }
};

/// Blocks input while it is fading.
class FadeAnimationTween final : public AnimationTween<float> {
public:
    // Delegates so that the group is looked up once: the base needs its alpha before the
    // canvasGroup member is initialized. The target must have a CanvasGroup.
    explicit FadeAnimationTween(const TweenSettings& settings)
        : FadeAnimationTween(settings, settings.target->GetComponent<Engine::CanvasGroup>()) {}

private:
    FadeAnimationTween(const TweenSettings& settings, const Engine::Ref<Engine::CanvasGroup>& group)
        : AnimationTween(settings, group->alpha, settings.floatValue), canvasGroup(group) {}
    Tween TweenTo(const float& value) override {
        // Takes effect at once, so input is blocked during the delay as well.
        canvasGroup->interactable = false;
        // Captures the group and not this, so the callback doesn't need this object to be alive.
        return Tweens::Fade(canvasGroup, value, settings.duration).OnComplete([group = canvasGroup] { group->interactable = true; });
    }
    void SetValue(const float& value) override { canvasGroup->alpha = value; }
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
};

class ColorAnimationTween final : public AnimationTween<Engine::Color> {
public:
    // Delegates for the same reason as the fade. The target must have an Image, whose present
    // color becomes the target value.
    explicit ColorAnimationTween(const TweenSettings& settings)
        : ColorAnimationTween(settings, settings.target->GetComponent<Engine::Image>()) {}

private:
    ColorAnimationTween(const TweenSettings& settings, const Engine::Ref<Engine::Image>& image)
        : AnimationTween(settings, image->color, settings.colorValue), image(image) {}
    Tween TweenTo(const Engine::Color& value) override { return Tweens::Recolor(image, value, settings.duration); }
    void SetValue(const Engine::Color& value) override { image->color = value; }
    Engine::Ref<Engine::Image> image;
};

}  // namespace

std::unique_ptr<IAnimationTween> MakeAnimationTween(const TweenSettings& settings) {
    switch (settings.type) {
        case TweenType::Move:
            return std::make_unique<MoveAnimationTween>(settings);
        case TweenType::LocalMove:
            return std::make_unique<LocalMoveAnimationTween>(settings);
        case TweenType::AnchoredMove:
            return std::make_unique<AnchoredMoveAnimationTween>(settings);
        case TweenType::Rotate:
            return std::make_unique<RotateAnimationTween>(settings);
        case TweenType::LocalRotate:
            return std::make_unique<LocalRotateAnimationTween>(settings);
        case TweenType::Scale:
            return std::make_unique<ScaleAnimationTween>(settings);
        case TweenType::Fade:
            return std::make_unique<FadeAnimationTween>(settings);
        case TweenType::Color:
            return std::make_unique<ColorAnimationTween>(settings);
    }
    // Reached only for a type without a case above, so callers have to allow for null.
    return nullptr;
}

}  // namespace Modules::UiKit
