#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/tween/Tween.h"

namespace Engine {

enum class Axis { X, Y, Z };
REFLECT_ENUM(Axis, X, Y, Z)

/// Creates and stops tweens:
///
///     Tweens::Scale(star, 1, 0.25f).SetEase(Ease::OutBack).SetDelay(0.05f);
///     Tweens::Kill(star);
///
/// Start values are read when a tween starts, at the earliest when tweens run next, after the updates of a
/// frame; end values are those given. Colours, images, sounds and so on have their own functions in this
/// namespace, in their own folders; To and Value animate everything else.
namespace Tweens {

/// Anything with a transform: a transform, component, object, or a Ref to one.
class Target {
public:
    template <class T>
    Target(const T& thing) : transform(Of(thing)) {}

    Transform& operator*() const { return *transform; }
    Transform* operator->() const { return transform; }

private:
    template <class T>
    static Transform* Of(const T& thing) {
        if constexpr (std::is_base_of_v<Transform, T>) return const_cast<T*>(&thing);
        else if constexpr (std::is_base_of_v<Component, T> || std::is_same_v<SceneObject, T>) return &thing.GetTransform();
        else if (thing) return Of(*thing);
        else throw ArgumentNullError("target", "There is nothing to move");
    }
    Transform* transform;
};

// By default these work in world space; "Local" means relative to the parent.
Tween Move(Target target, const Vector3& to, float duration);
Tween MoveLocal(Target target, const Vector3& to, float duration);
/// A single axis; the others aren't touched.
Tween Move(Target target, Axis axis, float to, float duration);
Tween MoveLocal(Target target, Axis axis, float to, float duration);

/// To Euler angles, each the shorter way round.
Tween Rotate(Target target, const Vector3& to, float duration);
Tween RotateLocal(Target target, const Vector3& to, float duration);
/// Directly to a rotation.
Tween Rotate(Target target, const Quaternion& to, float duration);
Tween RotateLocal(Target target, const Quaternion& to, float duration);
/// By an angle about each world or local axis; more than a full turn is possible.
Tween Turn(Target target, const Vector3& degrees, float duration, Space space = Space::World);

Tween Scale(Target target, const Vector3& to, float duration);
Tween Scale(Target target, float to, float duration);
Tween Scale(Target target, Axis axis, float to, float duration);

/// These add their share each step, so others can move the object at the same time.
Tween AddMove(Target target, const Vector3& by, float duration);
Tween AddTurn(Target target, const Vector3& degrees, float duration);  // about the axes of the world

/// How an object shakes: `vibrato` times per second, each swing up to `randomness` degrees off the opposite of
/// the last. An axis with strength 0 isn't moved.
struct ShakeOptions {
    Vector3 strength{1, 1, 1};
    int vibrato = 10;
    float randomness = 90;
    bool fadesOut = true;
};
/// Swings along a vector with decreasing strength; each swing back reaches `elasticity` of the way.
struct PunchOptions {
    Vector3 punch{0, 1, 0};
    int vibrato = 10;
    float elasticity = 1;
};
/// In local space; returns to where it started.
Tween ShakePosition(Target target, float duration, const ShakeOptions& how);
Tween PunchPosition(Target target, float duration, const PunchOptions& how);
Tween PunchScale(Target target, float duration, const PunchOptions& how);

/// From one value to another, for any type that supports arithmetic: numbers, vectors, colours, rotations.
///     Tweens::Value(0.0f, 1.0f, 0.2f, [=](float volume) { ... })
template <class V, class Set>
Tween Value(const V& from, const V& to, float duration, Set setter);
/// The same with an owner; the tween ends with it. The setter may be a method.
template <class Owner, class V, class Set>
Tween Value(Owner* owner, const V& from, const V& to, float duration, Set setter);

/// Animates a property or field of an object, starting from its value at that time:
///     Tweens::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, 0.2f)
///     Tweens::To(light, &Light::strength, 0, 1)
/// The object may be a pointer, a reference or a Ref; getter and setter may be closures that take it.
template <class Thing, class Get, class Set, class V>
Tween To(Thing&& thing, Get getter, Set setter, const V& to, float duration);
template <class Thing, class T, class V>
Tween To(Thing&& thing, V T::*field, const std::type_identity_t<V>& to, float duration);

/// The same without an object; use SetTarget to tie it to one.
///     Tweens::To([this] { return angle; }, [this](float value) { angle = value; }, 1, 0.8f).SetTarget(this)
template <class Get, class Set, class V>
requires std::is_invocable_v<Get&> Tween To(Get getter, Set setter, const V& to, float duration);

/// Shakes a vector around a given value.
template <class Owner, class Set>
Tween Shake(Owner* owner, const Vector3& around, float duration, const ShakeOptions& how, Set setter);

TweenSequence Sequence();
/// A sequence with the owner as its id, which can call the owner's methods.
template <class Owner>
OwnedSequence<Owner> Sequence(Owner* owner) {
    return {Sequence(), owner};
}

// These find free-running tweens, not parts of sequences, and return their number. Kill stops them where they
// are, without callbacks.
inline int Kill(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Stop(key.Life(), match); }
/// Jumps to the end, running callbacks. Also ends whatever those callbacks start on the same object.
inline int Complete(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Complete(key.Life(), match); }
inline bool IsAnyAlive(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::HasAny(key.Life(), match); }

/// For new kinds of tween. A track has Begin(), which reads the start value, and Write(float progress).
template <class Track>
Tween Make(Track track, const LifeToken& subject, float duration);

}  // namespace Tweens
}  // namespace Engine

#include "engine/tween/Tweens.inl"
