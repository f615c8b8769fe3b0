#pragma once
#include <limits>
#include <memory>

#include "engine/base/Delegate.h"
#include "engine/base/Ease.h"

namespace Engine {

/// What happens after each loop.
enum class LoopType {
    Restart,      // starts again from the beginning
    Yoyo,         // alternates direction
    Incremental,  // continues from where the last loop ended
};
REFLECT_ENUM(LoopType, Restart, Yoyo, Incremental)

/// Which time a tween uses, and when in the frame it runs.
enum class TweenClock {
    Scaled,    // game time; halts while the game is paused
    Unscaled,  // ignores the time scale
    Late,      // game time, but after all other tweens, whose values it overrides
};
REFLECT_ENUM(TweenClock, Scaled, Unscaled, Late)

/// The implementation of a tween or sequence, used through the handles in Tween.h. Its timeline starts with the
/// delay. To add a new kind of tween, write a track instead (see Tweens::Make).
///
/// Callbacks may do anything, including ending the tween that calls them. So a node must be in a consistent state
/// before it runs a callback, and must check afterwards whether it was interrupted.
class TweenNode {
public:
    static constexpr double Never = std::numeric_limits<double>::infinity();
    /// Times closer than this count as equal, since sums of frame times are inexact.
    static constexpr double TimeTolerance = 1e-5;

    enum class CallbackKind : uint8_t { Update, Loop, Complete };
    struct Callback {
        CallbackKind kind;
        Action action;
        std::unique_ptr<Callback> next;

        static void* operator new(size_t size) { return TweenNode::operator new(size); }
        static void operator delete(void* memory, size_t size) { TweenNode::operator delete(memory, size); }
    };

    TweenNode() = default;
    TweenNode(const TweenNode&) = delete;
    TweenNode& operator=(const TweenNode&) = delete;
    virtual ~TweenNode() = default;
    // Uses a memory pool, since progress bars start a new tween nearly every frame.
    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);

    double length = 0;  // of one loop
    double delay = 0;
    int loops = 1;  // negative: endless
    LoopType loopType = LoopType::Restart;
    TweenClock clock = TweenClock::Scaled;
    Ease ease;
    LifeToken subject;  // the animated object; the tween ends with it

    void AddCallback(CallbackKind kind, Action action);
    /// Without the delay.
    double Duration() const { return loops < 0 ? Never : length * loops; }
    double TotalTime() const { return delay + Duration(); }
    LifeToken Life() const { return life.Token(); }
    bool HasEnded() const { return finished; }
    bool IsNested() const { return parent != nullptr; }
    void SetTime(double value) { time = value; }

    /// Advances to a time and runs all callbacks on the way, in order.
    void Play(double time);
    /// Applies the state at a time without callbacks. Used while a sequence plays backwards.
    virtual void Seek(double time) = 0;
    /// Rewinds. If `withStart`, the start value is read again; otherwise the next loop has the same one.
    virtual void Reset(bool withStart);
    /// The next time at which a part begins or a callback may be due. Sequences play from stop to stop.
    virtual double NextStop(double after) const;
    /// Ends the tween where it is, without callbacks.
    void Stop();
    /// Jumps to the end, running all callbacks. An endless tween only ends its current loop, without callbacks.
    void Complete();

protected:
    friend class SequenceNode;
    friend class TweenList;

    /// Reads the start value.
    virtual void Begin() {}
    /// Applies the state at a time within the current loop.
    virtual void Apply(double time) = 0;
    /// Prepares the next loop.
    virtual void NextLoop() {}
    /// Applies the end of the current loop, without callbacks.
    virtual void Finish() = 0;
    /// Makes calls of Play that are still on the stack return without doing anything else.
    virtual void Interrupt() { ++interruptions; }

    bool PlaysBackwards() const { return loopType == LoopType::Yoyo && completedLoops % 2 != 0; }
    bool RunCallbacks(CallbackKind kind);
    /// Marks it as ended; TweenList frees it later.
    void End();

    Lifetime life;
    std::unique_ptr<Callback> callbacks;
    TweenNode* parent = nullptr;
    unsigned interruptions = 0;
    int completedLoops = 0;
    bool begun = false;
    bool finished = false;

    // Used by TweenList.
    static constexpr size_t NoIndex = ~size_t(0);
    size_t index = NoIndex;
    double time = 0;

    // Used by the sequence that it is part of.
    TweenNode* next = nullptr;
    TweenNode* previous = nullptr;
    double start = 0;
};

/// Animates a value, which the derived class writes.
class ValueNode : public TweenNode {
public:
    void Seek(double time) override;

protected:
    /// 0 is the start, 1 the end. Eases can go beyond both, incremental loops beyond the end.
    virtual void Write(float progress) = 0;
    void Apply(double time) override;
    void Finish() override;

private:
    float Progress(double time, int loop) const;
};

/// A list of tweens, sorted by start time. They may overlap.
class SequenceNode final : public TweenNode {
public:
    ~SequenceNode() override;
    void Insert(double start, TweenNode& part);
    void Append(TweenNode& part);
    void Join(TweenNode& part) { Insert(lastStart, part); }
    void Wait(double seconds);

    void Seek(double time) override;
    void Reset(bool withStart) override;
    double NextStop(double after) const override;

protected:
    void Apply(double time) override;
    void NextLoop() override;
    void Finish() override;
    void Interrupt() override;

private:
    double NextPartStop(double after) const;

    TweenNode* first = nullptr;
    TweenNode* last = nullptr;
    double played = 0;     // within the current loop
    double lastStart = 0;  // of what was appended last
};

/// A single call within a sequence.
class CallNode final : public TweenNode {
public:
    explicit CallNode(Action action) : action(std::move(action)) {}
    void Seek(double) override {}
    void Reset(bool withStart) override;

protected:
    void Apply(double time) override;
    void Finish() override {}

private:
    Action action;
    bool called = false;
};

/// Whether a filter compares a tween's id, its target or either.
enum class TweenMatch { Either, Id, Target };

/// All tweens that aren't part of a sequence, in the order of creation.
class TweenList {
public:
    static void Add(TweenNode& node, const LifeToken& target);
    /// Removes a tween that becomes part of a sequence.
    static void Remove(TweenNode& node);
    static void SetId(TweenNode& node, const LifeToken& id);
    static void SetTarget(TweenNode& node, const LifeToken& target);

    static int Stop(const LifeToken& key, TweenMatch match);
    static int Complete(const LifeToken& key, TweenMatch match);
    static bool HasAny(const LifeToken& key, TweenMatch match);
    static int Count();

    // Called by the frame loop and by tests.
    static void Run(bool late);
    static void Clear();

private:
    static void Clean();
    struct Entry;
    struct State;
    static State& Get();
};

}  // namespace Engine
