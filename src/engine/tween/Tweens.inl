#pragma once
namespace Engine::Tweens {

namespace Detail {

template <class Track>
class TrackNode final : public ValueNode {
public:
    explicit TrackNode(Track track) : track(std::move(track)) {}

protected:
    void Begin() override { track.Begin(); }
    void Write(float progress) override { track.Write(progress); }

private:
    Track track;
};

Tween Start(ValueNode& node, const LifeToken& subject, float duration);

template <class V, class Get, class Set>
struct ValueTrack {
    V from, to;
    Get get;
    Set set;

    void Begin() { from = get(); }
    void Write(float progress) { set(LerpUnclamped(from, to, progress)); }
};

/// The offset of a shake or a punch from its centre.
struct Swings {
    ShakeOptions shaking;
    PunchOptions punching;
    bool isShake;
    float duration;
    uint64_t seed = 0;
    float last = 0;

    void Begin();
    Vector3 At(float progress);

private:
    Vector3 TurningPoint(int index, int count) const;
};

template <class Get, class Set>
struct SwingTrack {
    Swings swings;
    Get get;
    Set set;
    Vector3 middle{0, 0, 0};

    void Begin() {
        middle = get();
        swings.Begin();
    }
    void Write(float progress) { set(middle + swings.At(progress)); }
};

/// A pointer to an object that is given as a pointer, a reference or a Ref.
template <class Subject>
auto* PointerTo(Subject&& subject) {
    using T = std::remove_cvref_t<Subject>;
    if constexpr (std::is_pointer_v<T>) return subject;
    else if constexpr (requires { subject.Raw(); }) return &*subject;
    else return &subject;
}

}  // namespace Detail

template <class Track>
Tween Make(Track track, const LifeToken& subject, float duration) {
    return Detail::Start(*new Detail::TrackNode<Track>(std::move(track)), subject, duration);
}

template <class V, class Set>
Tween Value(const V& from, const V& to, float duration, Set setter) {
    const auto get = [from] { return from; };
    return Make(Detail::ValueTrack<V, decltype(get), Set>{from, to, get, std::move(setter)}, {}, duration);
}

template <class Owner, class V, class Set>
Tween Value(Owner* owner, const V& from, const V& to, float duration, Set setter) {
    const auto get = [from] { return from; };
    auto set = [owner, setter](const V& value) mutable {
        if constexpr (std::is_member_pointer_v<Set>) std::invoke(setter, owner, value);
        else setter(value);
    };
    return Make(Detail::ValueTrack<V, decltype(get), decltype(set)>{from, to, get, std::move(set)}, TweenKey(owner).Life(), duration);
}

template <class Subject, class Get, class Set, class V>
Tween To(Subject&& subject, Get getter, Set setter, const V& to, float duration) {
    auto* pointer = Detail::PointerTo(std::forward<Subject>(subject));
    if (!pointer) throw ArgumentNullError("subject", "The object to animate is null");
    using T = std::remove_cvref_t<std::invoke_result_t<Get, decltype(*pointer)>>;
    auto get = [pointer, getter] { return std::invoke(getter, *pointer); };
    auto set = [pointer, setter](const T& value) mutable { std::invoke(setter, *pointer, value); };
    return Make(Detail::ValueTrack<T, decltype(get), decltype(set)>{T(to), T(to), std::move(get), std::move(set)}, TweenKey(pointer).Life(),
                duration);
}

template <class Get, class Set, class V>
requires std::is_invocable_v<Get&> Tween To(Get getter, Set setter, const V& to, float duration) {
    using T = std::remove_cvref_t<std::invoke_result_t<Get&>>;
    return Make(Detail::ValueTrack<T, Get, Set>{T(to), T(to), std::move(getter), std::move(setter)}, {}, duration);
}

template <class Subject, class T, class V>
Tween To(Subject&& subject, V T::*field, const std::type_identity_t<V>& to, float duration) {
    return To(
        std::forward<Subject>(subject), field, [field](T& owner, const V& value) { owner.*field = value; }, to, duration);
}

template <class Owner, class Set>
Tween Shake(Owner* owner, const Vector3& around, float duration, const ShakeOptions& options, Set setter) {
    const auto get = [around] { return around; };
    auto set = [owner, setter](const Vector3& value) mutable {
        if constexpr (std::is_member_pointer_v<Set>) std::invoke(setter, owner, value);
        else setter(value);
    };
    return Make(Detail::SwingTrack<decltype(get), decltype(set)>{{options, {}, true, duration}, get, std::move(set)}, TweenKey(owner).Life(),
                duration)
        .SetEase(Ease::Linear);
}

}  // namespace Engine::Tweens
