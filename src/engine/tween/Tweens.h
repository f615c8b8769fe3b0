#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/tween/Tween.h"

namespace Engine {

enum class Axis { X, Y, Z };
REFLECT_ENUM(Axis, X, Y, Z)

/// Makes movements that run by themselves, and ends them:
///
///     Tweens::Scale(star, 1, 0.25f).SetEase(Ease::OutBack).SetDelay(0.05f);
///     Tweens::Kill(star);
///
/// Start values are read when a movement begins, at the next tweens of a frame at the earliest; end
/// values are those given. Colours, pictures, sounds and the like have their own functions in this
/// namespace, in their own folders; To and Value move everything else.
namespace Tweens {

/// Whatever has a transform: itself, a component, an object, or a reference to one.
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

// Without a space these work in the world; "Local" is the place under the parent.
Tween Move(Target target, const Vector3& to, float duration);
Tween MoveLocal(Target target, const Vector3& to, float duration);
/// One axis, the others are left to whoever moves them.
Tween Move(Target target, Axis axis, float to, float duration);
Tween MoveLocal(Target target, Axis axis, float to, float duration);

/// To Euler angles, each the nearer way round.
Tween Rotate(Target target, const Vector3& to, float duration);
Tween RotateLocal(Target target, const Vector3& to, float duration);
/// Straight to a rotation.
Tween Rotate(Target target, const Quaternion& to, float duration);
Tween RotateLocal(Target target, const Quaternion& to, float duration);
/// By so many degrees about the axes of the world, or its own: also once round and more.
Tween Turn(Target target, const Vector3& degrees, float duration, Space space = Space::World);

Tween Scale(Target target, const Vector3& to, float duration);
Tween Scale(Target target, float to, float duration);
Tween Scale(Target target, Axis axis, float to, float duration);

/// These add their share in each step to wherever others have put the thing meanwhile.
Tween AddMove(Target target, const Vector3& by, float duration);
Tween AddTurn(Target target, const Vector3& degrees, float duration);  // about the axes of the world

/// How a thing swings around its place: `vibrato` times a second, each swing up to `randomness` degrees
/// off the opposite of the last. An axis of strength 0 is left out.
struct Shaking {
    Vector3 strength{1, 1, 1};
    int vibrato = 10;
    float randomness = 90;
    bool fadesOut = true;
};
/// Swings along one vector that die away; each swing back reaches `elasticity` of the way.
struct Punching {
    Vector3 punch{0, 1, 0};
    int vibrato = 10;
    float elasticity = 1;
};
/// Under the parent, around the place where it begins; there it ends.
Tween ShakePosition(Target target, float duration, const Shaking& how);
Tween PunchPosition(Target target, float duration, const Punching& how);
Tween PunchScale(Target target, float duration, const Punching& how);

/// From one value to another, of any type that adds up: numbers, vectors, colours, rotations.
///     Tweens::Value(0.0f, 1.0f, 0.2f, [=](float volume) { ... })
template <class V, class Set>
Tween Value(const V& from, const V& to, float duration, Set setter);
/// The same for an owner, with whom it ends. The setter may be a method.
template <class Owner, class V, class Set>
Tween Value(Owner* owner, const V& from, const V& to, float duration, Set setter);

/// A property or a field of a thing, from what it is by then:
///     Tweens::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, 0.2f)
///     Tweens::To(light, &Light::strength, 0, 1)
/// The thing may be a pointer, a reference or a Ref; getter and setter may be closures that take it.
template <class Thing, class Get, class Set, class V>
Tween To(Thing&& thing, Get getter, Set setter, const V& to, float duration);
template <class Thing, class T, class V>
Tween To(Thing&& thing, V T::*field, const std::type_identity_t<V>& to, float duration);

/// The same without a thing: SetTarget names whom it ends with.
///     Tweens::To([this] { return angle; }, [this](float value) { angle = value; }, 1, 0.8f).SetTarget(this)
template <class Get, class Set, class V>
requires std::is_invocable_v<Get&> Tween To(Get getter, Set setter, const V& to, float duration);

/// A vector of one's own, shaken around its value.
template <class Owner, class Set>
Tween Shake(Owner* owner, const Vector3& around, float duration, const Shaking& how, Set setter);

TweenSequence Sequence();
/// Bears the owner as its id, and calls the owner's methods.
template <class Owner>
OwnedSequence<Owner> Sequence(Owner* owner) {
    return {Sequence(), owner};
}

// Filters see what runs by itself, not the parts of sequences. They give the number found.
/// Stops them where they are; nobody is called.
inline int Kill(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Stop(key.Life(), match); }
/// Brings them to their end, callbacks included; then they are gone, and what those callbacks began on the same thing.
inline int Complete(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::Complete(key.Life(), match); }
inline bool IsAnyAlive(const TweenKey& key, TweenMatch match = TweenMatch::Either) { return TweenList::HasAny(key.Life(), match); }

/// For new kinds of movement. A track has Begin(), which reads the start value, and Write(float progress).
template <class Track>
Tween Make(Track track, const LifeToken& subject, float duration);

}  // namespace Tweens
}  // namespace Engine

#include "engine/tween/Tweens.inl"
