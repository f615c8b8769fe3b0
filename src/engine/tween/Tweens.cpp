/*
 * Builds tweens that move, turn, scale and shake transforms. The public functions hand either a
 * getter and setter to To, or a track to Make; a track's Begin records the start and its Write
 * applies a progress. Rotation tracks overwrite the value from that start, while the additive ones
 * add only the change since their last write. Shakes and punches share one oscillation, computed
 * from the progress and a seed instead of being simulated step by step.
 */
#include "engine/tween/Tweens.h"

#include "engine/base/Random.h"

namespace Engine::Tweens {

namespace {

/// A transform's value with separate getter and setter.
template <class V, class Get, class Set>
Tween Pose(const Target& target, const V& to, float duration, Get get, Set set) {
    return To(*target, get, set, to, duration);
}

template <class Get, class Set>
Tween PoseAxis(const Target& target, Axis axis, float to, float duration, Get get, Set set) {
    const int index = static_cast<int>(axis);
    return To(
        *target, [get, index](const Transform& at) { return get(at)[index]; },
        [get, set, index](Transform& at, float value) {
            Vector3 whole = get(at);
            whole[index] = value;
            set(at, whole);
        },
        to, duration);
}

constexpr auto getPosition = [](const Transform& at) { return at.Position(); };
constexpr auto setPosition = [](Transform& at, const Vector3& value) { at.SetPosition(value); };
constexpr auto getLocalPosition = [](const Transform& at) { return at.LocalPosition(); };
constexpr auto setLocalPosition = [](Transform& at, const Vector3& value) { at.SetLocalPosition(value); };
constexpr auto getScale = [](const Transform& at) { return at.LocalScale(); };
constexpr auto setScale = [](Transform& at, const Vector3& value) { at.SetLocalScale(value); };

/// Interpolates each Euler angle separately, which keeps cameras upright. Every rotation can be written as two
/// sets of angles; this starts with the one that is closer to the end.
struct EulerTrack {
    Transform* transform;
    Vector3 to;
    bool isLocal;
    Vector3 from{0, 0, 0};
    Vector3 offset{0, 0, 0};

    void Begin() {
        from = isLocal ? transform->LocalEulerAngles() : transform->EulerAngles();
        offset = OffsetFrom(from);
        // The second set of angles for the same rotation. From (10, 0, 0) to (170, 180, 180), the
        // angles as read would turn by 160, 180 and 180 degrees; the other set is already (170,
        // 180, 180), so nothing has to turn.
        const Vector3 other(180 - from.x, from.y + 180, from.z + 180);
        const Vector3 otherOffset = OffsetFrom(other);
        // The margin keeps the angles as read when both sets are about equally far, so that
        // rounding doesn't decide.
        if (Length(otherOffset) < Length(offset) - 0.01f) from = other, offset = otherOffset;
    }
    void Write(float progress) {
        // The offset is a wrapped difference, so adding it may end a full turn away from the
        // target or slightly beside it; the end therefore uses the given angles themselves.
        const Quaternion rotation = Euler(progress == 1 ? to : from + offset * progress);
        if (isLocal) transform->SetLocalRotation(rotation);
        else transform->SetRotation(rotation);
    }
    Vector3 OffsetFrom(const Vector3& start) const {
        return {DeltaAngle(start.x, to.x), DeltaAngle(start.y, to.y), DeltaAngle(start.z, to.z)};
    }
    static float Length(const Vector3& angles) { return std::fabs(angles.x) + std::fabs(angles.y) + std::fabs(angles.z); }
};

struct RotateByTrack {
    Transform* transform;
    Vector3 degrees;
    Space space;
    Quaternion from;

    void Begin() { from = space == Space::World ? transform->Rotation() : transform->LocalRotation(); }
    void Write(float progress) {
        // The turn is built from scaled angles, not interpolated between two rotations, so 720
        // degrees really makes two turns.
        const Quaternion turn = Euler(degrees * progress);
        // Multiplying on the left turns about the world's axes, on the right about the object's
        // own. Both start from the recorded rotation, so changes by other code are overwritten.
        if (space == Space::World) transform->SetRotation(turn * from);
        else transform->SetLocalRotation(from * turn);
    }
};

struct AddMovementTrack {
    Transform* transform;
    Vector3 by;
    Vector3 applied{0, 0, 0};

    // Without this reset, a track that begins again would first take back the whole movement of
    // its previous run.
    void Begin() { applied = Vector3(0); }
    void Write(float progress) {
        const Vector3 offset = by * progress;
        // With a movement of 10, progress 0.3 and then 0.5 add 3 and then 2, wherever the object
        // is by then.
        transform->SetPosition(transform->Position() + (offset - applied));
        applied = offset;
    }
};

struct AddRotationTrack {
    Transform* transform;
    Vector3 degrees;
    Quaternion applied;

    void Begin() { applied = Quaternion(); }
    void Write(float progress) {
        const Quaternion rotation = Euler(degrees * progress);
        // Takes back the turn applied last, then applies the new one; the order matters because
        // rotations don't commute.
        transform->SetRotation(rotation * glm::inverse(applied) * transform->Rotation());
        applied = rotation;
    }
};

template <class Get, class Set>
Tween Swing(const Target& target, const Detail::Swings& swings, Get get, Set set) {
    Transform* at = &*target;
    const auto read = [at, get] { return get(*at); };
    const auto write = [at, set](const Vector3& value) { set(*at, value); };
    // Linear, since the swings have their own easing; another ease on top would distort their
    // timing.
    return Make(Detail::SwingTrack<decltype(read), decltype(write)>{swings, read, write}, at->Life(), swings.duration)
        .SetEase(Ease::Linear);
}

}  // namespace

Tween Detail::Start(ValueNode& node, const LifeToken& subject, float duration) {
    // Negative durations count as zero.
    node.length = static_cast<double>(std::max(duration, 0.0f));
    node.subject = subject;
    TweenList::Add(node, subject);
    return Tween(node);
}

TweenSequence Sequence() {
    auto* node = new SequenceNode();
    TweenList::Add(*node, {});
    return TweenSequence(*node);
}

Tween Move(Target target, const Vector3& to, float duration) { return Pose(target, to, duration, getPosition, setPosition); }
Tween MoveLocal(Target target, const Vector3& to, float duration) { return Pose(target, to, duration, getLocalPosition, setLocalPosition); }
Tween Move(Target target, Axis axis, float to, float duration) { return PoseAxis(target, axis, to, duration, getPosition, setPosition); }
Tween MoveLocal(Target target, Axis axis, float to, float duration) {
    return PoseAxis(target, axis, to, duration, getLocalPosition, setLocalPosition);
}

Tween Rotate(Target target, const Vector3& to, float duration) { return Make(EulerTrack{&*target, to, false}, target->Life(), duration); }
Tween RotateLocal(Target target, const Vector3& to, float duration) {
    return Make(EulerTrack{&*target, to, true}, target->Life(), duration);
}
Tween Rotate(Target target, const Quaternion& to, float duration) {
    return To(*target, &Transform::Rotation, &Transform::SetRotation, to, duration);
}
Tween RotateLocal(Target target, const Quaternion& to, float duration) {
    return To(*target, &Transform::LocalRotation, &Transform::SetLocalRotation, to, duration);
}
Tween RotateBy(Target target, const Vector3& degrees, float duration, Space space) {
    return Make(RotateByTrack{&*target, degrees, space, {}}, target->Life(), duration);
}

Tween Scale(Target target, const Vector3& to, float duration) { return Pose(target, to, duration, getScale, setScale); }
Tween Scale(Target target, float to, float duration) { return Scale(target, Vector3(to), duration); }
Tween Scale(Target target, Axis axis, float to, float duration) { return PoseAxis(target, axis, to, duration, getScale, setScale); }

Tween AddMovement(Target target, const Vector3& by, float duration) {
    return Make(AddMovementTrack{&*target, by}, target->Life(), duration);
}
Tween AddRotation(Target target, const Vector3& degrees, float duration) {
    return Make(AddRotationTrack{&*target, degrees, {}}, target->Life(), duration);
}

Tween ShakePosition(Target target, float duration, const ShakeOptions& options) {
    return Swing(target, {options, {}, true, duration}, getLocalPosition, setLocalPosition);
}
Tween PunchPosition(Target target, float duration, const PunchOptions& options) {
    return Swing(target, {{}, options, false, duration}, getLocalPosition, setLocalPosition);
}
Tween PunchScale(Target target, float duration, const PunchOptions& options) {
    return Swing(target, {{}, options, false, duration}, getScale, setScale);
}

// A new seed gives new shake directions; punches don't use it.
void Detail::Swings::Begin() { seed = Random::CosmeticSeed(); }

/// The turning point of swing `index` out of `count`; the last one returns to the centre.
Vector3 Detail::Swings::TurningPoint(int index, int count) const {
    if (index < 0 || index >= count - 1) return Vector3(0);
    // With a punch of 1, elasticity 1 and five swings, the turning points are 1, -0.8, 0.6, -0.4
    // and 0.
    const float fade = 1 - static_cast<float>(index) / static_cast<float>(count);
    if (!isShake) return punching.punch * (index % 2 == 0 ? fade : -fade * punching.elasticity);

    // The random direction is derived from the index, so that none has to be stored.
    RandomSource random(seed + static_cast<uint64_t>(index) * 977);
    // Odd swings are turned by half a circle, which sends them roughly back across the centre.
    const float angle = Radians(random.Range(-shaking.randomness, shaking.randomness)) + (index % 2 == 0 ? 0 : Pi);
    Vector3 direction(std::cos(angle), std::sin(angle), std::sin(Radians(random.Range(-shaking.randomness, shaking.randomness))));
    for (int axis = 0; axis < 3; ++axis)
        if (shaking.strength[axis] == 0) direction[axis] = 0;
    return Normalized(direction) * shaking.strength * (shaking.fadesOut ? fade : 1);
}

Vector3 Detail::Swings::At(float progress) {
    // Small steps back keep the seed, so a tween played in reverse retraces its path.
    if (std::exchange(last, progress) > progress + 0.5f) Begin();  // progress has jumped back: each loop shakes differently
    const int vibrato = isShake ? shaking.vibrato : punching.vibrato;
    // At least two: one swing out and one back to the centre.
    const int count = std::max(2, static_cast<int>(static_cast<float>(vibrato) * duration));
    const float swing = Clamp01(progress) * static_cast<float>(count);
    // At progress 1 the position equals the count; the limit keeps it in the last swing, with t =
    // 1, which ends exactly at the centre.
    const int index = std::min(static_cast<int>(swing), count - 1);
    const float t = swing - static_cast<float>(index);
    // The first swing starts at full speed, as after a blow; the others start and end at rest.
    const float eased = index == 0 ? std::sin(t * Pi / 2) : (1 - std::cos(t * Pi)) / 2;
    // Neighbouring swings share a turning point, so the motion has no jumps. In the example of
    // five swings, progress 0.5 is halfway through swing 2, between -0.8 and 0.6, which gives
    // -0.1.
    return LerpUnclamped(TurningPoint(index - 1, count), TurningPoint(index, count), eased);
}

}  // namespace Engine::Tweens
