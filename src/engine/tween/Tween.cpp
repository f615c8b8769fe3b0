/*
 * Forwards calls on handles to the node behind them. Node() yields null once the tween's life has
 * ended, so the pointer isn't followed after that: settings and controls then do nothing, while
 * adding to a sequence throws. Parts of a sequence ignore or refuse changes that belong to their
 * parent.
 */
#include "engine/tween/Tween.h"

namespace Engine {

float AnyTween::Duration() const {
    const TweenNode* at = Node();
    return at ? static_cast<float>(at->Duration()) : 0;
}

void AnyTween::Kill() {
    TweenNode* at = Node();
    if (at && !at->IsNested()) at->Stop();
}

void AnyTween::Complete() {
    TweenNode* at = Node();
    if (at && !at->IsNested()) at->Complete();
}

TweenNode* AnyTween::StandaloneNode() const {
    TweenNode* at = Node();
    // The parent's length already includes this tween's total time, so changing its delay or loops
    // now would make the two disagree.
    if (at && at->IsNested()) throw InvalidOperationError("The tween is already part of a sequence");
    return at;
}

void AnyTween::SetId(const TweenKey& id) const {
    // A part has no entry in TweenList and its index is NoIndex, so it must not get there.
    if (TweenNode* at = Node(); at && !at->IsNested()) TweenList::SetId(*at, id.Life());
}

void AnyTween::SetTarget(const TweenKey& target) const {
    if (TweenNode* at = Node(); at && !at->IsNested()) TweenList::SetTarget(*at, target.Life());
}

void AnyTween::SetClock(TweenClock clock) const {
    if (TweenNode* at = Node()) at->clock = clock;
}

void AnyTween::AddCallback(TweenNode::CallbackKind kind, Action action) const {
    if (TweenNode* at = Node()) at->AddCallback(kind, std::move(action));
}

Tween& Tween::SetEase(const Ease& ease) {
    if (TweenNode* at = Node()) at->ease = ease;
    return *this;
}

TweenSequence::TweenSequence(const AnyTween& other) {
    static_cast<AnyTween&>(*this) = other;
    // An ended or empty handle passes. For a live one, this check is what makes the static_cast in
    // EditableNode valid.
    if (Node() && !dynamic_cast<SequenceNode*>(Node())) throw InvalidCastError("The tween is not a sequence");
}

SequenceNode& TweenSequence::EditableNode() const {
    TweenNode* at = Node();
    if (!at) throw InvalidOperationError("The sequence has ended");
    if (at->IsNested()) throw InvalidOperationError("The sequence is already part of another one");
    return static_cast<SequenceNode&>(*at);
}

TweenNode& TweenSequence::NodeOf(const AnyTween& tween) {
    TweenNode* part = tween.Node();
    if (!part) throw InvalidOperationError("The tween has ended");
    return *part;
}

TweenSequence& TweenSequence::Append(const AnyTween& tween) {
    EditableNode().Append(NodeOf(tween));
    return *this;
}

TweenSequence& TweenSequence::Join(const AnyTween& tween) {
    EditableNode().Join(NodeOf(tween));
    return *this;
}

TweenSequence& TweenSequence::Insert(float time, const AnyTween& tween) {
    EditableNode().Insert(static_cast<double>(time), NodeOf(tween));
    return *this;
}

TweenSequence& TweenSequence::Insert(float time, Action callback) {
    // EditableNode runs before the argument is evaluated, so no node has been allocated if it
    // throws. The call has no length itself, but inserted at 3 s into a sequence of 2 s it extends
    // that to 3 s.
    EditableNode().Insert(static_cast<double>(time), *new CallNode(std::move(callback)));
    return *this;
}

TweenSequence& TweenSequence::Wait(float seconds) {
    EditableNode().Wait(static_cast<double>(seconds));
    return *this;
}

TweenSequence& TweenSequence::AppendCall(Action action) {
    EditableNode().Append(*new CallNode(std::move(action)));
    return *this;
}

}  // namespace Engine
