/*
 * Drives tweens through real engine frames and compares what they wrote to a transform, a
 * component or plain floats with values worked out by hand. Callbacks leave strings in the
 * fixture's notes, and the order of these strings is what shows that each callback ran at its turn
 * and no more often than expected. Time passes only through Play or RunFrames, so a test first
 * builds its tweens, then plays a span and then checks. Spans add up: every expectation depends on
 * all the time played before it. The last test needs no frames and checks the easing curves alone.
 */
#include <nlohmann/json.hpp>

#include "engine/tween/Tweens.h"

#include "engine/EngineTest.h"
#include "engine/base/Json.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

/// Runs at 20 and 144 frames per second, since results must not depend on the frame rate.
class TweenTest : public EngineTest, public testing::WithParamInterface<int> {
protected:
    // 0.05 s at 20 frames per second, about 0.00694 s at 144.
    double Frame() const { return 1.0 / GetParam(); }
    /// Runs for exactly that time, with a shorter last frame if needed.
    void Play(double seconds) {
        // Play(0.12) at 20 frames per second gives frames of 0.05, 0.05 and 0.02 s. A remainder of
        // exactly one frame fails the comparison and is run below instead.
        for (; seconds > Frame(); seconds -= Frame()) RunFrames(1, Frame());
        // Repeated subtraction leaves rounding errors. Remainders up to 1e-4 are dropped, so that
        // they don't cause an extra frame, which would matter to tests that depend on what happens
        // in a frame.
        if (seconds > 1e-4) RunFrames(1, seconds);
    }
    // The callback owns its text but writes through the fixture, so it must not run after the test
    // has ended.
    auto Note(std::string text) {
        return [this, text] { notes.push_back(text); };
    }
    // Leaves the list empty, so the next check sees only what was noted since this one.
    std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }

    std::vector<std::string> notes;
    Transform& target = SceneObject::Create("target")->GetTransform();
};
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, TweenTest, testing::Values(20, 144), testing::PrintToStringParamName());

// A tween target that can be written in two ways: directly through the field, which accepts any
// value, or through a setter that fails part of the way.
class Gate : public Component {
public:
    float open = 0;
    void SetOpen(float value) {
        // A tween from 0 to 1 gets past 0.5 about halfway, so it fails while running and not at
        // its start.
        if (value > 0.5f) throw InvalidOperationError("it jams");
        open = value;
    }
    void Close() { ++closed; }
    int closed = 0;
    REFLECT(Gate, Component, open)
};

// The tolerance limits the length of the difference, not each component. Euler angles are compared
// as plain numbers, so 360 would not match 0.
void ExpectNear(const Vector3& a, const Vector3& b, float tolerance = 1e-4f) {
    EXPECT_LT(glm::distance(a, b), tolerance) << a.x << " " << a.y << " " << a.z << " for " << b.x << " " << b.y << " " << b.z;
}

}  // namespace

TEST_P(TweenTest, SequencesKeepTheirTimes) {
    Gate* gate = target.Owner().AddComponent<Gate>();
    // Callbacks run in the frame that reaches their time, with all values as of exactly that time.
    const auto at = [&](double time, float x) {
        // The start time is captured when at() is called, which is while the sequence is being
        // built and before its first frame.
        return [=, this, begun = Time::RealSinceStart()] {
            const double now = Time::RealSinceStart() - begun;
            EXPECT_GE(now, time - 1e-4);
            EXPECT_LT(now, time + Frame());
            // At 144 frames per second the callback for 0.1 runs in the 15th frame, at about 0.104
            // s. The move would be at 0.833 by then, but 0.8 is required: the sequence has to stop
            // at the callback's time before it goes on.
            EXPECT_NEAR(target.Position().x, x, 0.001);
            notes.push_back(fmt::format("{}", time));
        };
    };
    // Move and Rotate share 0 to 0.25, RotateBy lasts until 0.65, and the nested sequence waits
    // until 0.85 and moves until 1.05. The callback inserted at 1.15 lies behind all of them and
    // extends the whole, so Close, added after it, runs at 1.15 too.
    auto sequence = Tweens::Sequence(gate)
                        .Append(Tweens::Move(target, {2, 0, 0}, 0.25f).SetEase(Ease::Linear))
                        .Join(Tweens::Rotate(target, Vector3(0, 90, 0), 0.25f))
                        .Then(at(0.25, 2))
                        .Append(Tweens::RotateBy(target, {0, 360, 0}, 0.4f).SetEase(Ease::InSine))
                        .Append(Tweens::Sequence().Wait(0.2f).Append(Tweens::Move(target, {4, 0, 0}, 0.2f)).OnComplete(at(1.05, 4)))
                        .Insert(0.1f, at(0.1, 0.8f))
                        .Insert(1.15f, at(1.15, 4))
                        .Then(&Gate::Close);
    EXPECT_NEAR(sequence.Duration(), 1.15, 1e-5);
    Play(1.1);
    EXPECT_EQ(gate->closed, 0);
    Play(0.05);
    EXPECT_EQ(gate->closed, 1);
    EXPECT_THAT(TakeNotes(), ElementsAre("0.1", "0.25", "1.05", "1.15"));
    EXPECT_FALSE(sequence.IsAlive());
    // The relative full turn ends where it began, at the 90 degrees reached by the first rotation.
    ExpectNear(target.EulerAngles(), {0, 90, 0}, 0.01f);
    EXPECT_EQ(TweenList::Count(), 0);
}

TEST_P(TweenTest, PartsReadTheirStartValuesWhenTheyBegin) {
    // Created while x is 0, but as a part of the sequence it begins only at 0.12 s, and reads its
    // start value then.
    Tween alone = Tweens::Move(target, {1, 0, 0}, 0.1f);
    TweenSequence sequence = Tweens::Sequence().Wait(0.12f).Append(alone).OnComplete(Note("complete"));
    // The move goes down from 7 to 1, so a value above 8 could only come from a wrong start value.
    sequence.OnUpdate([&] { EXPECT_LE(target.Position().x, 8); });
    target.SetPosition({8, 0, 0});
    // Still within the wait of 0.12 s. Running on its own, the move would be finished by now and x
    // would be 1.
    Play(0.1);
    EXPECT_EQ(target.Position().x, 8);  // parts of a sequence don't run by themselves
    sequence.Then(Note("last"));        // sequences can be extended while they run
    target.SetPosition({7, 0, 0});
    Play(0.2);
    EXPECT_EQ(target.Position().x, 1);

    // Neither of these takes any time, yet both wait for the next frame: the scale is still 1
    // right after the call.
    Tweens::Sequence().OnComplete(Note("empty"));
    Tweens::Scale(target, 3, 0).OnComplete(Note("immediate"));
    EXPECT_EQ(target.LocalScale().x, 1);
    RunFrames(1, Frame());
    EXPECT_EQ(target.LocalScale().x, 3);
    // "last" was added after OnComplete was set and still comes first, since completion follows
    // the whole content.
    EXPECT_THAT(TakeNotes(), ElementsAre("last", "complete", "empty", "immediate"));
}

TEST_P(TweenTest, LoopsRestartReverseOrIncrement) {
    struct Case {
        LoopType type;
        float afterOneAndAHalf, end;
    };
    for (const Case& each : {Case{LoopType::Restart, 5, 10}, Case{LoopType::Yoyo, 5, 0}, Case{LoopType::Incremental, 15, 20}}) {
        for (const bool inSequence : {false, true}) {
            SCOPED_TRACE(EnumName(each.type) + (inSequence ? " sequence" : ""));
            float value = 0, other = 0;
            const auto part = [](float& which, float by) {
                // The end value is absolute: the parts below go from 0 to 5 and from 5 to 10, and
                // together match the plain tween from 0 to 10.
                return Tweens::To([&] { return which; }, [&](float to) { which = to; }, by, 0.5f).SetEase(Ease::Linear);
            };
            AnyTween whole = Tweens::Value(0.0f, 10.0f, 1, [&](float v) { value = v; })
                                 .SetEase(Ease::Linear)
                                 .SetDelay(0.25f)
                                 .SetLoops(2, each.type)
                                 .OnLoop(Note("loop"))
                                 .OnComplete(Note("end"));
            if (inSequence) {
                if (each.type == LoopType::Incremental) continue;  // impossible with absolute end values
                // The plain tween has to go first, or it would write the same value and leave its
                // own notes beside those of the sequence.
                whole.Kill();
                whole = Tweens::Sequence()
                            .Append(part(value, 5))
                            .Append(part(value, 10))
                            .Join(part(other, 1))
                            .SetDelay(0.25f)
                            .SetLoops(2, each.type)
                            .OnLoop(Note("loop"))
                            .OnComplete(Note("end"));
            }
            // Two loops of one second. The delay of 0.25 s isn't included.
            EXPECT_EQ(whole.Duration(), 2);
            Play(0.25);
            EXPECT_NEAR(value, 0, 1e-3);
            // One second has passed, 0.75 of it after the delay. In the sequence this is the
            // middle of the second part, between 5 and 10.
            Play(0.75);
            EXPECT_NEAR(value, 7.5, 0.01);
            // Now 1.5 loops are done. Restart is at 5 again, Yoyo is at 5 on its way back, and
            // Incremental has added half a loop to 10.
            Play(0.75);
            EXPECT_NEAR(value, each.afterOneAndAHalf, 0.01);
            Play(0.5);
            EXPECT_NEAR(value, each.end, 1e-4);
            if (inSequence) {
                // The joined part goes to 1 while value goes to 10, so it ends at 1 for Restart
                // and at 0 for Yoyo.
                EXPECT_NEAR(other, each.end / 10, 1e-5);
            }
            EXPECT_FALSE(whole.IsAlive());
            // The end of the last loop is reported as well, before the completion.
            EXPECT_THAT(TakeNotes(), ElementsAre("loop", "loop", "end"));
        }
    }
}

TEST_P(TweenTest, EmptyLoopsRunOncePerFrameAndPlayheadCanBeSet) {
    int calls = 0;
    // A loop without duration could repeat forever within one frame, so one pass per frame is the
    // limit.
    Tweens::Sequence().Then([&] { ++calls; }).SetLoops(-1);
    RunFrames(5, Frame());
    EXPECT_EQ(calls, 5);

    // One loop lasts 2 s, so 4.25 is 0.25 s into the third. After another 0.25 s the linear scale
    // from 1 to 2 is at 1.5. The wait of zero length must not disturb this.
    Tweens::Sequence()
        .Append(Tweens::Scale(target, 2, 1).SetEase(Ease::Linear))
        .Wait(0)
        .Append(Tweens::Scale(target, 1, 1))
        .SetLoops(-1)
        .SetPlayhead(4.25f);
    Play(0.25);
    EXPECT_NEAR(target.LocalScale().x, 1.5, 1e-4);
}

TEST_P(TweenTest, CompleteRunsAllCallbacksOnceInOrder) {
    Gate* gate = target.Owner().AddComponent<Gate>();
    // "inner" is due at 1 s, "middle" at 1.5 s, and the remaining callbacks at 2 s, after the
    // wait. The first of those completes the sequence again while it is already being completed,
    // which must not repeat or skip anything.
    Tweens::Sequence(gate)
        .Append(Tweens::Sequence().Append(Tweens::Scale(target, 2, 1).OnComplete(Note("inner"))).Wait(1))
        .Insert(1.5f, Note("middle"))
        .Then([&] { Tweens::Complete(gate); })
        .Then(Note("last"))
        .OnComplete([&] {
            notes.emplace_back("complete");
            // A loop started here has the same id, so it ends as well.
            Tweens::Scale(target, 9, 0.1f).SetLoops(-1).SetId(gate);
        });
    Play(0.5);
    // Matching by target alone doesn't find the sequence, so it is still running for the next
    // line. That call counts one: neither the nested parts nor the loop started by OnComplete are
    // included.
    EXPECT_EQ(Tweens::Complete(gate, TweenMatch::Target), 0);
    EXPECT_EQ(Tweens::Complete(gate), 1);
    EXPECT_THAT(TakeNotes(), ElementsAre("inner", "middle", "last", "complete"));
    EXPECT_FALSE(Tweens::IsAnyAlive(gate));
    Play(0.2);
    // The loop started in OnComplete has ended without writing its 9.
    EXPECT_EQ(target.LocalScale().x, 2);

    // An endless tween has no last loop. Completing it goes to the end of the current one, here 4
    // and 3, without any loop callback or the callback inside the sequence.
    Tweens::Scale(target, 4, 1).SetLoops(-1, LoopType::Yoyo).OnLoop(Note("never"));
    Tweens::Sequence().Append(Tweens::Move(target, {3, 0, 0}, 1)).Then(Note("never")).SetLoops(-1).SetTarget(target);
    Play(0.5);
    EXPECT_EQ(Tweens::Complete(target), 2);
    EXPECT_EQ(target.LocalScale().x, 4);
    EXPECT_EQ(target.Position().x, 3);
    EXPECT_THAT(TakeNotes(), ElementsAre());
}

TEST_P(TweenTest, CallbacksMayEndTheirOwnSequence) {
    for (const bool complete : {false, true}) {
        // The callback below captures this handle by reference, so it has to stay in scope until
        // Play returns.
        TweenSequence outer = Tweens::Sequence().SetId(target);
        outer.Append(Tweens::Sequence()
                         .Wait(0.1f)
                         .Then([&] {
                             notes.emplace_back("first");
                             if (complete) outer.Complete();
                             else outer.Kill();
                             EXPECT_FALSE(outer.IsAlive());
                             Tweens::Sequence().Then(Note("new"));
                             RunFrames(0);
                         })
                         .Then(Note("second")));
        outer.Then(Note("third")).OnComplete(Note("complete"));
        Play(0.5);
        // Complete still runs the callbacks that follow the one calling it, while Kill drops them.
        // The sequence created inside the callback is independent of both and comes last.
        if (complete) EXPECT_THAT(TakeNotes(), ElementsAre("first", "second", "third", "complete", "new"));
        else EXPECT_THAT(TakeNotes(), ElementsAre("first", "new"));
    }
    // Each sweep starts the next one when it completes, like progress bars do.
    int sweeps = 0;
    // A std::function, since the completion callback has to call it again by name. It is captured
    // by reference and must outlive its tweens.
    std::function<void(float)> sweep = [&](float to) {
        ++sweeps;
        Tweens::Move(target, Axis::X, to, 0.1f).SetId(target).OnComplete([&sweep, to] { sweep(1 - to); });
    };
    sweep(1);
    Play(1);
    // Ten sweeps would fit into one second. The lower bound leaves room for time lost between the
    // end of one and the start of the next.
    EXPECT_GT(sweeps, 5);
    // Only the current sweep is alive. Killing it doesn't run OnComplete, so the chain ends here.
    EXPECT_EQ(Tweens::Kill(target), 1);
    Play(0.2);
    EXPECT_EQ(TweenList::Count(), 0);
}

TEST_P(TweenTest, FailingAndOrphanedTweensDoNotAffectOthers) {
    Gate* gate = SceneObject::Create("gate")->AddComponent<Gate>();
    Transform& destroyed = SceneObject::Create("destroyed")->GetTransform();
    ExpectLog("it jams");
    Tweens::To(gate, &Gate::open, 1, 0.2f).OnComplete(Note("open"));  // writes the field directly
    // Fails when the setter throws, which is logged as expected above. The tween ends without
    // completing, while the one before it keeps writing the same field until it reaches 1.
    Tweens::To(
        gate, [](const Gate& at) { return at.open; }, &Gate::SetOpen, 1, 0.1f)
        .SetId(target)
        .OnComplete(Note("never"));
    Tweens::Move(destroyed, {1, 0, 0}, 0.2f).OnComplete(Note("never"));
    // The sequence loses the target of its first part before it starts and its own gate on the
    // way, and still goes on to its end.
    Tweens::Sequence(gate)
        .Append(Tweens::Move(destroyed, {1, 0, 0}, 0.2f).OnComplete(Note("never")))
        .Then(Note("continued"))
        .Then([&] { Destroy(gate); })
        .Wait(0.1f)
        .Then(&Gate::Close)
        .OnComplete(Note("whole"));
    Tweens::Sequence(gate).Wait(0.1f).SetLoops(-1);
    // Happens before the first frame, so no move of this object ever gets to run.
    DestroyNow(&destroyed.Owner());
    Play(0.5);
    EXPECT_THAT(TakeNotes(), ElementsAre("open", "continued", "whole"));
    EXPECT_EQ(TweenList::Count(), 0) << "endless sequences end with their owner";
}

TEST_P(TweenTest, EachClockUsesItsOwnTime) {
    float scaled = 0, unscaled = 0;
    Tweens::Value(0.0f, 1.0f, 0.2f, [&](float v) { scaled = v; });
    Tweens::Value(0.0f, 1.0f, 0.2f, [&](float v) { unscaled = v; }).SetClock(TweenClock::Unscaled);
    Time::SetScale(0);
    Play(0.2);
    EXPECT_EQ(scaled, 0);
    EXPECT_EQ(unscaled, 1);
    Time::SetScale(0.5f);
    // At half speed, 0.4 s of real time are the 0.2 s that the scaled tween needs. It made no
    // progress while the scale was 0.
    Play(0.4);
    EXPECT_EQ(scaled, 1);

    // Late tweens run last, whichever was created first.
    Time::SetScale(1);
    // Both moves end in the same frame, so the one that writes last decides the position.
    Tweens::Move(target, {1, 0, 0}, 0).SetClock(TweenClock::Late);
    Tweens::Move(target, {2, 0, 0}, 0);
    RunFrames(1, Frame());
    EXPECT_EQ(target.Position().x, 1);
}

TEST_P(TweenTest, RotationsFollowExpectedPath) {
    target.SetEulerAngles({50, 350, 0});
    Tweens::Rotate(target, Vector3(50, 80, 0), 0.4f).SetEase(Ease::Linear);
    Play(0.2);
    // The short way from 350 to 80 degrees is 90 forward through 0, so the middle is 350 + 45 =
    // 395, which is 35.
    ExpectNear(target.EulerAngles(), {50, 35, 0}, 0.01f);
    Play(0.2);
    Tweens::Rotate(target, Vector3(20, 260, 0), 0.4f).SetEase(Ease::Linear);  // half a turn: stays upright
    Play(0.2);
    // With half a turn, both directions are equally short, and a plain interpolation might tip the
    // object over. A level right axis rules that out.
    EXPECT_NEAR(target.Right().y, 0, 1e-4);
    EXPECT_NEAR(target.EulerAngles().x, 35, 0.01);
    Play(0.2);

    target.SetEulerAngles({0, 0, 90});
    // Two full turns end in the starting rotation, so interpolating between start and end would
    // not move at all. After 0.1 s, 90 degrees are done. The object lies on its side, so its
    // forward axis then points up.
    Tweens::RotateBy(target, {0, 720, 0}, 0.8f, Space::Self).SetEase(Ease::Linear);
    Play(0.1);
    ExpectNear(target.Forward(), {0, 1, 0});
    Play(0.7);
    ExpectNear(target.Forward(), {0, 0, 1});

    // Two additive tweens, while code moves the same object.
    Tweens::AddMovement(target, {2, 0, 0}, 0.2f);
    Tweens::AddMovement(target, {0, 3, 0}, 0.3f);
    Tweens::AddRotation(target, {0, 90, 0}, 0.2f);
    for (int i = 0; i < 20; ++i) {
        target.Translate({0, 0, 0.1f}, Space::World);
        Play(Frame());
    }
    Play(0.3);
    ExpectNear(target.Position(), {2, 3, 2}, 1e-3f);
    EXPECT_LT(Angle(target.Rotation(), Euler(0, 90, 90)), 0.1f);
}

TEST_P(TweenTest, ShakesAndPunchesReturnToStart) {
    target.SetLocalPosition({1, 2, 3});
    // Starts beyond any real offset, so the first one seen replaces both limits.
    Vector3 least(1e9f), most(-1e9f), late(0);
    const auto watch = [&] {
        const Vector3 offset = target.LocalPosition() - Vector3(1, 2, 3);
        least = glm::min(least, offset), most = glm::max(most, offset);
        late = offset;
    };
    Tweens::ShakePosition(target, 2, {{0.5f, 0.5f, 0}, 4, 90}).OnUpdate(watch);
    Play(1.9);
    EXPECT_LT(glm::length(late), 0.15f);  // faded out
    Play(0.1);
    EXPECT_LT(least.x, -0.2f);
    EXPECT_GT(most.x, 0.2f);
    EXPECT_LE(most.x, 0.5f);
    EXPECT_EQ(most.z, 0);
    // Compared exactly: the end has to restore the start value, not come close to it by adding up
    // offsets.
    EXPECT_EQ(target.LocalPosition(), Vector3(1, 2, 3));

    least = Vector3(1e9f), most = Vector3(-1e9f);
    Tweens::PunchPosition(target, 1, {{0, 1, 0}, 5, 0.5f}).OnUpdate(watch);
    Play(1);
    EXPECT_GT(most.y, 0.9f);
    EXPECT_LT(least.y, -0.3f);
    EXPECT_GT(least.y, -0.5f);
    EXPECT_EQ(target.LocalPosition(), Vector3(1, 2, 3));

    // Two seconds are more than six loops of 0.3 s.
    const Tween endless = Tweens::ShakePosition(target, 0.3f, {}).SetLoops(-1);
    Play(2);
    EXPECT_TRUE(endless.IsAlive());
}

TEST_F(EngineTest, EasesAreExactAtBothEndsAndReadableFromJson) {
    for (const Ease::Kind kind : EnumValues<Ease::Kind>()) {
        const Ease ease(kind);
        SCOPED_TRACE(EnumName(kind));
        EXPECT_EQ(ease.Evaluate(0), 0);
        EXPECT_EQ(ease.Evaluate(1), 1);
        // Neighbouring samples may differ by less than 0.2. This finds jumps inside a curve but
        // allows steep and overshooting ones.
        for (float t = 0.01f; t < 1; t += 0.01f) EXPECT_LT(std::fabs(ease.Evaluate(t) - ease.Evaluate(t - 0.01f)), 0.2f) << t;
    }
    // The default slows down towards the end: 1 - (1 - 0.5)² = 0.75.
    EXPECT_FLOAT_EQ(Ease().Evaluate(0.5f), 0.75f);
    EXPECT_GT(Ease(Ease::OutBack).Evaluate(0.7f), 1);
    EXPECT_FLOAT_EQ(Ease(Ease::InOutSine).Evaluate(0.5f), 0.5f);

    Ease ease;
    ReadJson(ParseJson(R"("InSine")"), ease);
    EXPECT_EQ(ease, Ease::InSine);
    // A list of time and value pairs makes a custom curve, which may exceed 1 and doesn't have to
    // end there.
    ReadJson(ParseJson("[[0, 0], [0.5, 2], [1, 0]]"), ease);
    EXPECT_EQ(ease.Evaluate(0.5f), 2);
    EXPECT_THROW(ReadJson(ParseJson(R"("Quick")"), ease), FormatError);
}
