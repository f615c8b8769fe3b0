/*
 * Plays tweens and sequences along a timeline: Play splits a time into loops, Apply sets the state
 * within one, and callbacks follow. A sequence hands its time to its parts, less their start,
 * through Play when going forwards and Seek when going backwards. Interrupt raises a counter that
 * running Play calls compare after steps that can run callbacks, so that they leave once a
 * callback has ended the tween.
 */
#include "engine/tween/TweenNode.h"

#include <algorithm>
#include <memory_resource>

#include "engine/base/Log.h"

namespace Engine {

namespace {

std::pmr::memory_resource& Memory() {
#ifdef __SANITIZE_ADDRESS__
    return *std::pmr::new_delete_resource();  // so that the sanitiser can check each block
#else
    // Blocks above 1024 bytes bypass the pools. The resource has no locking, so tweens must not be
    // created or freed on several threads at once.
    static auto* pool = new std::pmr::unsynchronized_pool_resource({0, 1024});
    return *pool;
#endif
}

}  // namespace

void* TweenNode::operator new(size_t size) { return Memory().allocate(size); }
void TweenNode::operator delete(void* memory, size_t size) { Memory().deallocate(memory, size); }

void TweenNode::AddCallback(CallbackKind kind, Action action) {
    if (!action) return;
    std::unique_ptr<Callback>* end = &callbacks;
    while (*end) end = &(*end)->next;
    end->reset(new Callback{kind, std::move(action), nullptr});
}

/// Returns false if a callback interrupted this tween.
bool TweenNode::RunCallbacks(CallbackKind kind) {
    const unsigned expected = interruptions;
    for (const Callback* callback = callbacks.get(); callback; callback = callback->next.get()) {
        if (callback->kind != kind) continue;
        Guarded("tween callback", nullptr, [&] { callback->action(); });
        if (interruptions != expected) return false;
    }
    return true;
}

void TweenNode::Play(double time) {
    const double at = time - delay;
    if (finished || at < -TimeTolerance) return;
    if (!subject.IsEmpty() && !subject.IsAlive()) return End();
    const unsigned expected = interruptions;
    // Each pass handles one loop. With a delay of 0.5, a length of 1 and 2 loops, Play(2.7) has
    // 2.2 to play: the first pass applies 1 and completes a loop, the second sees 1.2, applies 1
    // again and ends the tween.
    for (;;) {
        const double inLoop = at - completedLoops * length;
        const bool isLoopOver = inLoop > length - TimeTolerance;
        const bool succeeded = Guarded("tween", nullptr, [&] {
            if (!std::exchange(begun, true)) Begin();
            Apply(isLoopOver ? length : std::max(inLoop, 0.0));
        });
        if (interruptions != expected) return;
        if (!succeeded) return End();
        if (!RunCallbacks(CallbackKind::Update) || !isLoopOver) return;

        ++completedLoops;
        const bool isLastLoop = completedLoops == loops;
        // Comes before the last callbacks, so that Stop and Complete do nothing when called from
        // them.
        if (isLastLoop) End();
        if (!RunCallbacks(CallbackKind::Loop)) return;
        if (isLastLoop) {
            RunCallbacks(CallbackKind::Complete);
            return;
        }
        NextLoop();
        if (loops < 0 && length <= TimeTolerance) return;  // an endless one with a length of 0 loops once per frame
    }
}

double TweenNode::NextStop(double after) const {
    if (finished) return Never;
    if (delay > after + TimeTolerance) return delay;
    // Without callbacks, the end of a loop needs no stop, as Play can catch up on several loops in
    // one call.
    return callbacks ? delay + (completedLoops + 1) * length : Never;
}

void TweenNode::Reset(bool withStart) {
    completedLoops = 0;
    finished = false;
    if (withStart) begun = false;
}

void TweenNode::End() {
    finished = true;
    // A part's life goes on, since its sequence can reset it and play it again.
    if (!parent) life.End();
}

void TweenNode::Stop() {
    if (finished) return;
    Interrupt();
    End();
}

void TweenNode::Complete() {
    if (finished) return;
    // Must precede Play, which then takes the raised counter as its own reference, while older
    // calls on the stack give up.
    Interrupt();
    if (loops > 0) Play(TotalTime());
    else if (begun) Guarded("tween", nullptr, [this] { Finish(); });
    if (!finished) End();
}

float ValueNode::Progress(double time, int loop) const {
    float t = length > 0 ? static_cast<float>(time / length) : 1;
    // Reverses time before easing, so the way back retraces the same curve.
    if (loopType == LoopType::Yoyo && loop % 2 != 0) t = 1 - t;
    const float eased = ease.Evaluate(t);
    return loopType == LoopType::Incremental ? eased + static_cast<float>(loop) : eased;
}

void ValueNode::Apply(double time) { Write(Progress(time, completedLoops)); }

void ValueNode::Seek(double time) {
    if (!begun || (!subject.IsEmpty() && !subject.IsAlive())) return;
    const double at = std::min(time - delay, Duration());
    // The exact end belongs to the last loop: with 3 loops of 2 s, 6 / 2 gives 3, which is limited
    // to 2 and leaves the full 2 s within that loop.
    const int loop = length > 0 ? std::min(static_cast<int>(at / length), loops - 1) : loops - 1;
    Guarded("tween", nullptr, [&] { Write(at <= 0 ? 0 : Progress(at - loop * length, loop)); });
}

void ValueNode::Finish() {
    if (!subject.IsEmpty() && !subject.IsAlive()) return;
    if (!std::exchange(begun, true)) Begin();
    Write(Progress(length, loops < 0 ? completedLoops : loops - 1));
}

SequenceNode::~SequenceNode() {
    while (first) delete std::exchange(first, first->next);
}

void SequenceNode::Insert(double at, TweenNode& part) {
    if (part.loops < 0) throw ArgumentError("An endless tween cannot be part of a sequence", "tween");
    for (const TweenNode* ancestor = this; ancestor; ancestor = ancestor->parent)
        if (ancestor == &part) throw ArgumentError("A sequence cannot be part of itself", "tween");
    if (part.parent) throw ArgumentError("The tween is part of another sequence", "tween");

    if (part.index != NoIndex) TweenList::Remove(part);
    part.parent = this;
    part.start = std::max(at, 0.0);
    // The tween may have run on its own before, so it starts afresh and reads its start value when
    // its turn comes.
    part.Reset(true);
    // Searching from the end puts a part behind those with the same start, so they play in the
    // order they were added.
    TweenNode* before = last;
    while (before && before->start > part.start) before = before->previous;
    part.previous = before;
    part.next = before ? before->next : first;
    (before ? before->next : first) = &part;
    (part.next ? part.next->previous : last) = &part;
    length = std::max(length, part.start + part.TotalTime());
}

void SequenceNode::Append(TweenNode& part) {
    const double end = length;
    Insert(end, part);
    lastStart = end;
}

void SequenceNode::Wait(double seconds) {
    lastStart = length;
    length += std::max(seconds, 0.0);
}

double SequenceNode::NextPartStop(double after) const {
    // Parts are sorted by start, so the search ends at the first one that can't be earlier than
    // the best stop. If A has a callback and lasts from 0 to 2, and B without callbacks starts at
    // 1, the stop after 0 is 1 and the one after 1 is 2.
    double stop = Never;
    for (const TweenNode* part = first; part && part->start < stop; part = part->next)
        stop = std::min(stop, part->start > after + TimeTolerance ? part->start : part->start + part->NextStop(after - part->start));
    return stop;
}

double SequenceNode::NextStop(double after) const {
    if (finished) return Never;
    if (delay > after + TimeTolerance) return delay;
    const double begin = delay + completedLoops * length;
    return begin + (PlaysBackwards() ? length : std::min(length, NextPartStop(after - begin)));
}

void SequenceNode::Apply(double time) {
    if (PlaysBackwards()) {
        const double at = length - time;
        // Runs from last to first, so that the earliest of several parts that animate the same
        // value has the final word. Parts that end before this time keep their end values.
        for (TweenNode* part = last; part; part = part->previous)
            if (at <= 0 || part->start + part->TotalTime() > at) part->Seek(at - part->start);
        return;
    }
    // Advance from stop to stop, so that callbacks run in chronological order, and each part starts with the
    // results of those before it.
    const unsigned expected = interruptions;
    do {
        played = std::max(played, std::min(NextPartStop(played), time));
        for (TweenNode* part = first; part && part->start < played + TimeTolerance; part = part->next) {
            part->Play(played - part->start);
            if (interruptions != expected) return;
        }
    } while (played < time);
}

void SequenceNode::NextLoop() {
    // The ended loop is already counted, so this asks about the coming one. Going backwards uses
    // Seek, which works on finished parts without a reset.
    if (PlaysBackwards()) return;
    if (loopType == LoopType::Restart)
        for (TweenNode* part = last; part; part = part->previous) part->Seek(0);
    // Incremental parts read their start values again and continue from where they are; the others
    // keep the old ones.
    for (TweenNode* part = first; part; part = part->next) part->Reset(loopType == LoopType::Incremental);
    played = 0;
}

void SequenceNode::Reset(bool withStart) {
    TweenNode::Reset(withStart);
    for (TweenNode* part = first; part; part = part->next) part->Reset(withStart);
    played = 0;
}

void SequenceNode::Seek(double time) {
    const double at = std::clamp(time - delay, 0.0, Duration());
    const int loop = length > 0 ? std::min(static_cast<int>(at / length), loops - 1) : 0;
    double local = at - loop * length;
    if (loopType == LoopType::Yoyo && loop % 2 != 0) local = length - local;
    // On entering another loop, all parts first go to their end, because the pass below only
    // touches those still running at the new time.
    if (std::exchange(completedLoops, loop) != loop)
        for (TweenNode* part = first; part; part = part->next) part->Seek(part->TotalTime());
    for (TweenNode* part = last; part; part = part->previous)
        if (local <= 0 || part->start + part->TotalTime() > local) part->Seek(local - part->start);
}

void SequenceNode::Finish() {
    if (PlaysBackwards()) return Apply(length);
    for (TweenNode* part = first; part; part = part->next)
        if (!part->finished) part->Finish();
}

void SequenceNode::Interrupt() {
    ++interruptions;
    // Without this, a part whose callback stopped the sequence would go on to its next callback.
    for (TweenNode* part = first; part; part = part->next) part->Interrupt();
}

void CallNode::Apply(double) {
    // Marked before the call: if the action completes its own sequence, Play reaches this node
    // again before it has finished.
    if (!std::exchange(called, true)) action.Call();
}

void CallNode::Reset(bool withStart) {
    TweenNode::Reset(withStart);
    called = false;
}

}  // namespace Engine
