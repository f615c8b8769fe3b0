#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/tween/Tween.h"

namespace Engine {

enum class Axis { X, Y, Z };
REFLECT_ENUM(Axis, X, Y, Z)

/// Creates and stops tweens:
///
///     Tweens::Scale(star, 1, 0.25f).SetEase(Ease::OutBack).SetDelay(0.05f);
///     Tweens::Kill(star->GetTransform());
///
/// A tween starts the next time that tweens run, after the updates of a frame, or after its delay; only then
/// does it read its start value. Colours, images, sounds and so on have their own functions in this namespace,
/// declared in their folders; To and Value animate everything else.
namespace Tweens {

/// Anything with a transform: a transform, component, object, or a Ref to one.
class Target {
public:
    template <class T>
    Target(const T& target) : transform(TransformOf(target)) {}

    Transform& operator*() const { return *transform; }
    Transform* operator->() const { return transform; }

private:
    template <class T>
    static Transform* TransformOf(const T& target) {
        if constexpr (std::is_base_of_v<Transform, T>) return const_cast<T*>(&target);
        else if constexpr (std::is_base_of_v<Component, T> || std::is_same_v<SceneObject, T>) return &target.GetTransform();
        else if (target) return TransformOf(*target);
        else throw ArgumentNullError("target", "The object to animate is null");
    }
    Transform* transform;
};

// By default these work in world space; "Local" means relative to the parent.
Tween Move(Target target, const Vector3& to, float duration);
Tween MoveLocal(Target target, const Vector3& to, float duration);
/// A single axis; the others aren't touched.
Tween Move(Target target, Axis axis, float to, float duration);
Tween MoveLocal(Target target, Axis axis, float to, float duration);

/// To Euler angles, each animated separately, the shorter way round.
Tween Rotate(Target target, const Vector3& to, float duration);
Tween RotateLocal(Target target, const Vector3& to, float duration);
/// To a rotation, on the shortest path.
Tween Rotate(Target target, const Quaternion& to, float duration);
Tween RotateLocal(Target target, const Quaternion& to, float duration);
/// By an angle about each world or local axis, which may be more than a full turn.
Tween RotateBy(Target target, const Vector3& degrees, float duration, Space space = Space::World);

Tween Scale(Target target, const Vector3& to, float duration);
Tween Scale(Target target, float to, float duration);
Tween Scale(Target target, Axis axis, float to, float duration);

// Additive: these only add the change since the last frame, so that other code can move the object, too.
Tween AddMovement(Target target, const Vector3& by, float duration);
Tween AddRotation(Target target, const Vector3& degrees, float duration);  // about the axes of the world

/// Random swings, `vibrato` per second. Each goes roughly opposite to the last, up to `randomness` degrees off.
/// Axes with strength 0 aren't moved.
struct ShakeOptions {
    Vector3 strength{1, 1, 1};
    int vibrato = 10;
    float randomness = 90;
    bool fadesOut = true;
};
/// Decreasing swings along a vector, `vibrato` per second; swings back are scaled by `elasticity`.
struct PunchOptions {
    Vector3 punch{0, 1, 0};
    int vibrato = 10;
    float elasticity = 1;
};
// In local space. The value returns to where it started; so before the next one, complete one that may still be running:
//     Tweens::Complete(label->GetTransform())
Tween ShakePosition(Target target, float duration, const ShakeOptions& options);
Tween PunchPosition(Target target, float duration, const PunchOptions& options);
Tween PunchScale(Target target, float duration, const PunchOptions& options);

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
template <class Subject, class Get, class Set, class V>
Tween To(Subject&& subject, Get getter, Set setter, const V& to, float duration);
template <class Subject, class T, class V>
Tween To(Subject&& subject, V T::*field, const std::type_identity_t<V>& to, float duration);

/// The same without an object; use SetTarget to tie it to one.
///     Tweens::To([this] { return angle; }, [this](float value) { angle = value; }, 1, 0.8f).SetTarget(this)
template <class Get, class Set, class V>
requires std::is_invocable_v<Get&> Tween To(Get getter, Set setter, const V& to, float duration);

/// Shakes a vector around a given value.
template <class Owner, class Set>
Tween Shake(Owner* owner, const Vector3& around, float duration, const ShakeOptions& options, Set setter);

TweenSequence Sequence();
/// A sequence with the owner as its id, which can call the owner's methods.
template <class Owner>
OwnedSequence<Owner> Sequence(Owner* owner) {
    return {Sequence(), owner};
}

// These find tweens by id or target, except parts of sequences. Kill and Complete return how many.

/// Stops them where they are, without callbacks.
inline int Kill(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Stop(key.Life(), match); }
/// Jumps to their end, running all callbacks. Tweens with that key started by callbacks are stopped, too.
inline int Complete(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Complete(key.Life(), match); }
inline bool IsAnyAlive(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::HasAny(key.Life(), match); }

/// Creates a tween of a new kind. A track has Begin(), which reads the start value, and Write(float progress).
template <class Track>
Tween Make(Track track, const LifeToken& subject, float duration);

}  // namespace Tweens
}  // namespace Engine

#include "engine/tween/Tweens.inl"
