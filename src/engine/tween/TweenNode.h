#pragma once
#include <limits>
#include <memory>

#include "engine/base/Delegate.h"
#include "engine/base/Ease.h"

namespace Engine {

/// How the rounds of a loop follow each other.
enum class LoopType {
    Restart,      // each begins where the first began
    Yoyo,         // every second one runs back
    Incremental,  // each begins where the last one ended
};
REFLECT_ENUM(LoopType, Restart, Yoyo, Incremental)

/// Whose time a tween counts, and its turn in the frame.
enum class TweenClock {
    Scaled,    // the game's time: stands still while the game does
    Unscaled,  // runs on at time scale 0
    Late,      // the game's time, after all others: has the last word on a value
};
REFLECT_ENUM(TweenClock, Scaled, Unscaled, Late)

/// One movement or one sequence on its own line of time, which begins with the delay. Behind the handles
/// of Tween.h; whoever makes a new kind of movement writes a track, see Tweens::Make.
///
/// Anything may happen in a callback, the end of the very tween that calls included. So each node
/// is in a sound state before it calls, and looks afterwards whether somebody took over meanwhile.
class TweenNode {
public:
    static constexpr double Never = std::numeric_limits<double>::infinity();
    /// Moments that lie nearer are one: sums of frame times are never exact.
    static constexpr double Soon = 1e-5;

    enum class Moment : uint8_t { Update, Loop, Complete };
    struct Callback {
        Moment moment;
        Action action;
        std::unique_ptr<Callback> next;

        static void* operator new(size_t size) { return TweenNode::operator new(size); }
        static void operator delete(void* memory, size_t size) { TweenNode::operator delete(memory, size); }
    };

    TweenNode() = default;
    TweenNode(const TweenNode&) = delete;
    TweenNode& operator=(const TweenNode&) = delete;
    virtual ~TweenNode() = default;
    // Bars start a new tween nearly every frame, so their memory is used again.
    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);

    double length = 0;  // of one round
    double delay = 0;
    int loops = 1;  // below 0: endless
    LoopType loopType = LoopType::Restart;
    TweenClock clock = TweenClock::Scaled;
    Ease ease;
    LifeToken subject;  // whom it moves; with it ends the movement

    void AddCallback(Moment moment, Action action);
    /// Without the delay.
    double Duration() const { return loops < 0 ? Never : length * loops; }
    double TotalTime() const { return delay + Duration(); }
    LifeToken Life() const { return life.Token(); }
    bool HasEnded() const { return finished; }
    bool IsNested() const { return parent != nullptr; }
    void SetTime(double value) { time = value; }

    /// Goes on to a moment and calls whoever waits on the way, in the order of time.
    void Play(double time);
    /// Shows a moment without a word to anybody, as a sequence does on its way back.
    virtual void Seek(double time) = 0;
    /// Forgets what was played. Start values stay unless asked, so that a new round begins at the same ones.
    virtual void Reset(bool withStart);
    /// Where Play has to stop next so that everything happens in its order.
    virtual double NextStop(double after) const;
    /// Ends it where it is.
    void Stop();
    /// Ends it at its end, with everything that had to happen till then. An endless one ends its round, silently.
    void Complete();

protected:
    friend class SequenceNode;
    friend class TweenList;

    virtual void Begin() {}
    /// Shows a moment of the present round.
    virtual void Show(double time) = 0;
    virtual void NextRound() {}
    /// To the end of the present round, without callbacks.
    virtual void Finish() = 0;
    /// Whatever is under way further up the stack must not go on.
    virtual void Interrupt() { ++turn; }

    bool PlaysBack() const { return loopType == LoopType::Yoyo && rounds % 2 != 0; }
    bool Call(Moment moment);
    void End();

    Lifetime life;
    std::unique_ptr<Callback> callbacks;
    TweenNode* parent = nullptr;
    unsigned turn = 0;
    int rounds = 0;  // played to their end
    bool begun = false;
    bool finished = false;

    // For the list of running ones, and for the sequence it is part of.
    static constexpr size_t NoPlace = ~size_t(0);
    size_t place = NoPlace;
    double time = 0;
    TweenNode* next = nullptr;
    TweenNode* previous = nullptr;
    double start = 0;
};

/// A movement: one value that goes from here to there. The track says which.
class MoveNode : public TweenNode {
public:
    void Seek(double time) override;

protected:
    /// 0 is the start, 1 the end; eases and loops lead beyond both.
    virtual void Write(float progress) = 0;
    void Show(double time) override;
    void Finish() override;

private:
    float Progress(double time, int round) const;
};

/// Parts side by side and one after the other, in the order of their starts.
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
    void Show(double time) override;
    void NextRound() override;
    void Finish() override;
    void Interrupt() override;

private:
    double NextPartStop(double after) const;

    TweenNode* first = nullptr;
    TweenNode* last = nullptr;
    double played = 0;  // of the present round
    double lastStart = 0;
};

/// Something to call when the time comes.
class CallNode final : public TweenNode {
public:
    explicit CallNode(Action action) : action(std::move(action)) {}
    void Seek(double) override {}
    void Reset(bool withStart) override;

protected:
    void Show(double time) override;
    void Finish() override {}

private:
    Action action;
    bool called = false;
};

/// Whether a filter looks at the id of a tween, at its target or at both.
enum class TweenMatch { Either, Id, Target };

/// All tweens that run by themselves, in the order in which they were made.
class TweenList {
public:
    static void Add(TweenNode& node, const LifeToken& target);
    /// It becomes a part of something else.
    static void Remove(TweenNode& node);
    static void SetId(TweenNode& node, const LifeToken& id);
    static void SetTarget(TweenNode& node, const LifeToken& target);

    static int Stop(const LifeToken& key, TweenMatch match);
    static int Complete(const LifeToken& key, TweenMatch match);
    static bool HasAny(const LifeToken& key, TweenMatch match);
    static int Count();

    // For the frame loop and for tests.
    static void Run(bool late);
    static void Clear();

private:
    static void Clean();
    struct Entry;
    struct State;
    static State& Get();
};

}  // namespace Engine
