#pragma once
#include "engine/tween/TweenNode.h"

namespace Engine {

/// Names a thing as the id or target of tweens. Anything will do that is an Object; it may be gone.
class TweenKey {
public:
    template <class T>
    TweenKey(T* thing) : life(Ref<T>(thing).Life()) {
        static_assert(std::is_polymorphic_v<T>, "Derive the class from Engine::Object, so that it can be told from others");
    }
    template <class T>
    requires std::is_polymorphic_v<T> TweenKey(const T& thing) : life(Ref<const T>(&thing).Life()) {}
    template <class T>
    TweenKey(const Ref<T>& thing) : life(thing.Life()) {}
    TweenKey(std::nullptr_t) {}

    const LifeToken& Life() const { return life; }

private:
    LifeToken life;
};

/// A hold on a movement or a sequence that may have ended long ago: then it does nothing.
/// What is set before the next frame's tweens counts from the start.
class AnyTween {
public:
    /// Under way or waiting to begin. False in its own completion callback.
    bool IsAlive() const { return life.IsAlive(); }
    /// Nothing was ever put here.
    bool IsEmpty() const { return life.IsEmpty(); }
    /// Seconds from start to end with all loops, without the delay; infinite for an endless one, 0 when it has ended.
    float Duration() const;
    /// Stops where it is and calls nobody.
    void Kill();
    /// Jumps to the end, with everything that had to happen till then.
    void Complete();

protected:
    friend class TweenSequence;
    AnyTween() = default;
    explicit AnyTween(TweenNode& node) : node(&node), life(node.Life()) {}

    TweenNode* Node() const { return life.IsAlive() ? node : nullptr; }
    /// The node as long as settings of its time may change: parts of a sequence have their place.
    TweenNode* FreeNode() const;
    void SetId(const TweenKey& id) const;
    void SetTarget(const TweenKey& target) const;
    void SetClock(TweenClock clock) const;
    void AddCallback(TweenNode::Moment moment, Action action) const;

    TweenNode* node = nullptr;
    LifeToken life;
};

/// What can be said of every tween, in one sentence: Tweens::Move(...).SetDelay(0.1f).SetId(this).
template <class Self>
class TweenSettings : public AnyTween {
public:
    /// For finding it again. The id may be anything; it plays no part itself.
    Self& SetId(const TweenKey& id) { return AnyTween::SetId(id), Me(); }
    /// For finding it again, and it ends with its target. Unless set, that is the very thing it moves.
    Self& SetTarget(const TweenKey& target) { return AnyTween::SetTarget(target), Me(); }
    Self& SetClock(TweenClock clock) { return AnyTween::SetClock(clock), Me(); }
    Self& SetDelay(float seconds) {
        if (TweenNode* at = FreeNode()) at->delay = static_cast<double>(std::max(seconds, 0.0f));
        return Me();
    }
    /// 0 and 1 play it once, -1 plays it for ever. On its way back a sequence runs no callbacks.
    Self& SetLoops(int loops, LoopType type = LoopType::Restart) {
        if (TweenNode* at = FreeNode()) at->loops = loops == 0 ? 1 : loops, at->loopType = type;
        return Me();
    }

    /// Begins so many seconds into it, loops counted, with everything that lies before.
    Self& SetPlayhead(float seconds) {
        if (TweenNode* at = FreeNode()) at->SetTime(static_cast<double>(seconds));
        return Me();
    }

    // Each takes a closure, or an object and its method; several may be added.
    /// After every step, the value being written.
    template <class... F>
    Self& OnUpdate(F&&... callback) {
        return AddCallback(TweenNode::Moment::Update, Action(std::forward<F>(callback)...)), Me();
    }
    /// At the end of every loop, the last one included.
    template <class... F>
    Self& OnLoop(F&&... callback) {
        return AddCallback(TweenNode::Moment::Loop, Action(std::forward<F>(callback)...)), Me();
    }
    template <class... F>
    Self& OnComplete(F&&... callback) {
        return AddCallback(TweenNode::Moment::Complete, Action(std::forward<F>(callback)...)), Me();
    }

protected:
    using AnyTween::AnyTween;

private:
    Self& Me() { return static_cast<Self&>(*this); }
};

/// One movement, or whatever else a function hands back to be waited for.
class Tween : public TweenSettings<Tween> {
public:
    Tween() = default;
    explicit Tween(TweenNode& node) : TweenSettings(node) {}
    Tween(const AnyTween& other) { static_cast<AnyTween&>(*this) = other; }

    /// By name or by curve. A sequence has none of its own.
    Tween& SetEase(const Ease& ease);
};

/// Movements, waits and calls on one line of time. It begins at the next tweens of a frame, so whoever is
/// handed one may still add to it. A tween that was put into a sequence lives and dies with it.
class TweenSequence : public TweenSettings<TweenSequence> {
public:
    TweenSequence() = default;
    explicit TweenSequence(SequenceNode& node) : TweenSettings(node) {}
    TweenSequence(const AnyTween& other);

    /// When everything so far has ended.
    TweenSequence& Append(const AnyTween& tween);
    /// Together with what was appended last.
    TweenSequence& Join(const AnyTween& tween);
    /// So many seconds from the start, also beyond the end.
    TweenSequence& Insert(float time, const AnyTween& tween);
    TweenSequence& Insert(float time, Action callback);
    TweenSequence& Wait(float seconds);
    /// Calls a closure, or an object and its method, when everything so far has ended.
    template <class... F>
    TweenSequence& Then(F&&... callback) {
        return AppendCall(Action(std::forward<F>(callback)...));
    }

private:
    SequenceNode& Open() const;
    TweenNode& Take(const AnyTween& tween) const;
    TweenSequence& AppendCall(Action action);
};

/// A sequence that bears its owner as id and calls the owner's methods by name. Its callbacks are
/// skipped once the owner has gone.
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
