#pragma once
#include "engine/tween/TweenNode.h"

namespace Engine {

/// The object that serves as a tween's id or target: any Engine::Object, even one already destroyed.
class TweenKey {
public:
    template <class T>
    TweenKey(T* object) : life(Ref<T>(object).Life()) {
        static_assert(std::is_polymorphic_v<T>, "Only classes derived from Engine::Object can be ids and targets of tweens");
    }
    template <class T>
    requires std::is_polymorphic_v<T> TweenKey(const T& object) : life(Ref<const T>(&object).Life()) {}
    template <class T>
    TweenKey(const Ref<T>& object) : life(object.Life()) {}
    TweenKey(std::nullptr_t) {}

    const LifeToken& Life() const { return life; }

private:
    LifeToken life;
};

/// A handle to a tween or sequence. Once it has ended, calls are no-ops, except that adding to a sequence throws.
/// Tweens first run after the updates of a frame; settings made before that apply from the start.
class AnyTween {
public:
    /// Running or waiting to start. False within its own completion callback.
    bool IsAlive() const { return life.IsAlive(); }
    /// True for a default-constructed handle.
    bool IsEmpty() const { return life.IsEmpty(); }
    /// In seconds, with all loops but without the delay; infinite for an endless tween, 0 once it has ended.
    float Duration() const;
    /// Stops where it is, without callbacks. No-op for a part of a sequence.
    void Kill();
    /// Jumps to the end, running all callbacks on the way. No-op for a part of a sequence.
    void Complete();

protected:
    friend class TweenSequence;
    AnyTween() = default;
    explicit AnyTween(TweenNode& node) : node(&node), life(node.Life()) {}

    TweenNode* Node() const { return life.IsAlive() ? node : nullptr; }
    /// For changing the timing. Throws if the tween is part of a sequence; null if it has ended.
    TweenNode* StandaloneNode() const;
    void SetId(const TweenKey& id) const;
    void SetTarget(const TweenKey& target) const;
    void SetClock(TweenClock clock) const;
    void AddCallback(TweenNode::CallbackKind kind, Action action) const;

    TweenNode* node = nullptr;
    LifeToken life;
};

/// Settings shared by all tweens, for chaining: Tweens::Move(...).SetDelay(0.1f).SetId(this).
template <class Self>
class TweenSettings : public AnyTween {
public:
    /// For finding the tween later, like all others with the same id.
    Self& SetId(const TweenKey& id) { return AnyTween::SetId(id), Derived(); }
    /// For finding the tween later; it also ends when its target is destroyed. Defaults to the object it animates, which
    /// for positions, rotations and scales is the transform.
    Self& SetTarget(const TweenKey& target) { return AnyTween::SetTarget(target), Derived(); }
    Self& SetClock(TweenClock clock) { return AnyTween::SetClock(clock), Derived(); }
    Self& SetDelay(float seconds) {
        if (TweenNode* standalone = StandaloneNode()) standalone->delay = static_cast<double>(std::max(seconds, 0.0f));
        return Derived();
    }
    /// 0 and 1 play once, -1 plays forever. A sequence runs no callbacks while playing backwards.
    Self& SetLoops(int loops, LoopType type = LoopType::Restart) {
        if (TweenNode* standalone = StandaloneNode()) standalone->loops = loops == 0 ? 1 : loops, standalone->loopType = type;
        return Derived();
    }

    /// Skips that many seconds, counting loops. Everything up to there is applied in the first frame.
    Self& SetPlayhead(float seconds) {
        if (TweenNode* standalone = StandaloneNode()) standalone->SetTime(static_cast<double>(seconds));
        return Derived();
    }

    // Each takes a closure, or an object and its method. Several can be added.

    /// After every update of the animated value.
    template <class... F>
    Self& OnUpdate(F&&... callback) {
        return AddCallback(TweenNode::CallbackKind::Update, Action(std::forward<F>(callback)...)), Derived();
    }
    /// After every loop, including the last.
    template <class... F>
    Self& OnLoop(F&&... callback) {
        return AddCallback(TweenNode::CallbackKind::Loop, Action(std::forward<F>(callback)...)), Derived();
    }
    template <class... F>
    Self& OnComplete(F&&... callback) {
        return AddCallback(TweenNode::CallbackKind::Complete, Action(std::forward<F>(callback)...)), Derived();
    }

protected:
    using AnyTween::AnyTween;

private:
    Self& Derived() { return static_cast<Self&>(*this); }
};

/// A single tween, also used as a return value for anything that can be waited for.
class Tween : public TweenSettings<Tween> {
public:
    Tween() = default;
    explicit Tween(TweenNode& node) : TweenSettings(node) {}
    Tween(const AnyTween& other) { static_cast<AnyTween&>(*this) = other; }

    /// A named ease or a curve. Sequences have none.
    Tween& SetEase(const Ease& ease);
};

/// Tweens, delays and calls on a common timeline. It starts the next time that tweens run, after the updates of a
/// frame, so the caller of a function that returns a sequence can still add to it. Added tweens are owned by it.
class TweenSequence : public TweenSettings<TweenSequence> {
public:
    TweenSequence() = default;
    explicit TweenSequence(SequenceNode& node) : TweenSettings(node) {}
    TweenSequence(const AnyTween& other);

    /// Starts when everything so far has ended.
    TweenSequence& Append(const AnyTween& tween);
    /// Starts at the same time as the tween, call or wait that was added last by Append, Then or Wait.
    TweenSequence& Join(const AnyTween& tween);
    /// At a time in seconds from the start, even beyond the current end.
    TweenSequence& Insert(float time, const AnyTween& tween);
    TweenSequence& Insert(float time, Action callback);
    TweenSequence& Wait(float seconds);
    /// Calls a closure, or an object and its method, when everything so far has ended.
    template <class... F>
    TweenSequence& Then(F&&... callback) {
        return AppendCall(Action(std::forward<F>(callback)...));
    }

private:
    /// These throw if the tween has ended.
    SequenceNode& EditableNode() const;
    static TweenNode& NodeOf(const AnyTween& tween);
    TweenSequence& AppendCall(Action action);
};

/// A sequence with its owner as id, which can call the owner's methods directly. Once the owner is destroyed, its
/// callbacks are skipped, and an endless sequence ends.
template <class Owner>
class OwnedSequence : public TweenSequence {
public:
    OwnedSequence(TweenSequence sequence, Owner* owner) : TweenSequence(sequence), owner(owner) { SetId(owner); }

    OwnedSequence& Append(const AnyTween& tween) { return TweenSequence::Append(tween), *this; }
    OwnedSequence& Join(const AnyTween& tween) { return TweenSequence::Join(tween), *this; }
    OwnedSequence& Insert(float time, const AnyTween& tween) { return TweenSequence::Insert(time, tween), *this; }
    template <class F>
    requires(!std::is_base_of_v<AnyTween, std::remove_cvref_t<F>>) OwnedSequence& Insert(float time, F&& callback) {
        return TweenSequence::Insert(time, Bind(std::forward<F>(callback))), *this;
    }
    OwnedSequence& Wait(float seconds) { return TweenSequence::Wait(seconds), *this; }
    template <class F>
    OwnedSequence& Then(F&& callback) {
        return TweenSequence::Then(Bind(std::forward<F>(callback))), *this;
    }
    template <class T, class Method>
    OwnedSequence& Then(T* receiver, Method method) {
        return TweenSequence::Then(receiver, method), *this;
    }

private:
    template <class F>
    Action Bind(F&& callback) {
        if constexpr (std::is_same_v<std::remove_cvref_t<F>, Action>) return std::forward<F>(callback);
        else return Action(owner, std::forward<F>(callback));
    }
    Owner* owner;
};

}  // namespace Engine
