/*
 * Drives the scheduler with frames of chosen lengths and compares the letters its calls leave
 * behind. The frame lengths are picked so that the sums fall clearly before or after a due time,
 * which keeps rounding from deciding a result. The order of the letters matters too: it shows the
 * order in which calls run within a frame.
 */
#include "framework/scheduler/Scheduler.h"

#include <thread>

#include "engine/EngineTest.h"
#include "engine/base/MainThread.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;
using namespace Modules::General;

/// Records each call as a letter.
class SchedulerTest : public EngineTest {
protected:
    struct Caller : Object {
        std::string calls;
        void A() { calls += "a"; }
        void B() { calls += "b"; }
    };
    Caller caller;
    // Repeated use of the same two actions lets the scheduler recognise a method that is already
    // scheduled.
    Action a{&caller, &Caller::A}, b{&caller, &Caller::B};
    IScheduler& scheduler = Scheduler::Instance();

    // Clears the record first, so the result holds just the calls of this one frame.
    std::string CallsAfter(float frame) {
        caller.calls.clear();
        RunFrames(1, frame);
        return caller.calls;
    }
};

TEST_F(SchedulerTest, CarriesExcessTimeOver) {
    scheduler.ScheduleMethod(&caller, a, 0.2f);
    // The excess is kept: 0.33 leaves 0.13, 0.08 more makes 0.21 and leaves 0.01, then 0.11 is too
    // little and 0.21 is enough again.
    EXPECT_EQ(CallsAfter(0.33), "a");
    EXPECT_EQ(CallsAfter(0.08), "a");
    EXPECT_EQ(CallsAfter(0.1), "");
    EXPECT_EQ(CallsAfter(0.1), "a");
}

TEST_F(SchedulerTest, KeepsLongDelaysWithShortFrames) {
    scheduler.CallMethodWithDelay(&caller, a, 3600);
    Run(3000, 0.25);
    // The clock stands at 3599 s afterwards. Single precision values near 3000 are 1/4096 apart,
    // so a float sum could be wrong by up to 1.8% of each step of 1/144 s, about 10 s over this
    // stretch.
    Run(599, 1.0 / 144);
    EXPECT_EQ(caller.calls, "");
    Run(2, 1.0 / 144);
    EXPECT_EQ(caller.calls, "a");
}

TEST_F(SchedulerTest, MergesRepeatedCallsButNotDelayedOnes) {
    const SchedulerTaskPtr once = scheduler.CallMethodWithDelay(&caller, b, 0.1f);
    scheduler.CallMethodWithDelay(&caller, b, 0.1f);
    scheduler.ScheduleMethod(&caller, a, 5);
    // Replaces the interval of 5 s, so the method now runs in each frame; the two delayed calls
    // above stay separate and give "bb".
    scheduler.ScheduleMethod(&caller, a);
    EXPECT_EQ(CallsAfter(0.05), "a");
    EXPECT_FLOAT_EQ(once->GetRemainingTime(), 0.05f);
    EXPECT_EQ(CallsAfter(0.06), "bba");
    EXPECT_EQ(once->GetRemainingTime(), 0);
    EXPECT_EQ(CallsAfter(0.2), "a");

    // Scheduling a method with a pending delayed call only changes that call's delay.
    scheduler.CallMethodWithDelay(&caller, b, 0.1f);
    // The call would have been due at 0.1 but now waits for 0.2. It also stays a single call, as
    // the last frame of 0.3 shows.
    scheduler.ScheduleMethod(&caller, b, 0.2f);
    EXPECT_EQ(CallsAfter(0.15), "a");
    EXPECT_EQ(CallsAfter(0.15), "ab");
    EXPECT_EQ(CallsAfter(0.3), "a");
}

TEST_F(SchedulerTest, RunsMethodRescheduledInSameFrame) {
    scheduler.ScheduleMethod(&caller, a);
    scheduler.UnscheduleMethod(&caller, a);
    // The removal just before must not swallow this new entry, nor may the method run twice.
    scheduler.ScheduleMethod(&caller, a);
    scheduler.CallMethodWithDelay(&caller, b, 0);
    EXPECT_EQ(CallsAfter(0.1), "ab");
    scheduler.CallMethodWithDelay(&caller, b, 0);
    scheduler.UnscheduleAllMethodForTarget(&caller);
    EXPECT_EQ(CallsAfter(0.1), "");
}

TEST_F(SchedulerTest, PausesImmediatelyAndSupportsRealTime) {
    scheduler.ScheduleMethod(&caller, a, 0.2f);
    scheduler.ScheduleMethod(&caller, b, 0.1f, true);
    EXPECT_EQ(CallsAfter(0.15), "b");
    Time::SetScale(0);
    scheduler.PauseMethod(&caller, b);
    // Scaled time stands still for the first method, and the second is paused although it runs on
    // real time.
    EXPECT_EQ(CallsAfter(0.3), "");
    scheduler.UnpauseAllMethodForTarget(&caller);
    // The 0.05 left from the first frame grows to 0.11, enough for one call. The 0.01 that remains
    // keeps the next frame from calling it again, while the first method goes from 0.15 to 0.21.
    EXPECT_EQ(CallsAfter(0.06), "b");
    Time::SetScale(1);
    EXPECT_EQ(CallsAfter(0.06), "a");
}

TEST_F(SchedulerTest, FailingAndOrphanedCallsDoNotAffectOthers) {
    ExpectLog("Broken");
    scheduler.CallMethodWithDelay(
        &caller, [] { throw Error("Broken"); }, 0);
    auto shortLived = std::make_unique<Caller>();
    scheduler.ScheduleMethod(shortLived.get(), {shortLived.get(), &Caller::A});
    scheduler.ScheduleMethod(&caller, a);
    // Without a target nothing is called, so no "b" appears below.
    for (int i = 0; i < 2; ++i) scheduler.ScheduleMethod(nullptr, b);
    RunFrames(1);
    EXPECT_EQ(shortLived->calls, "a");
    // The scheduler still holds an entry for this target and must drop it without calling into
    // freed memory.
    shortLived.reset();
    EXPECT_EQ(CallsAfter(0.1), "a");
}

TEST_F(SchedulerTest, AcceptsDelayedCallsFromAnyThread) {
    std::vector<std::thread> threads;
    int calls = 0;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([&] {
            for (int k = 0; k < 250; ++k)
                Scheduler::Instance().CallMethodWithDelay(
                    &caller, [&] { calls += MainThread::IsCurrent(); }, 0);
        });
    // Frames run while the threads are still adding calls, so adding and running overlap.
    for (int i = 0; i < 20; ++i) RunFrames(1);
    for (std::thread& thread : threads) thread.join();
    // Runs what was added after the last frame of the loop. A call outside the main thread would
    // add 0, so the total of 4 * 250 also proves the thread.
    RunFrames(1);
    EXPECT_EQ(calls, 1000);
}

TEST_F(SchedulerTest, RunsOnlyImmediateCallsWhileSuspended) {
    FrameLoop::SetSuspended(true);
    scheduler.CallMethodWithDelay(&caller, a, 0);
    scheduler.CallMethodWithDelay(&caller, b, 0.1f);
    // The delay of 0.1 doesn't elapse in suspended frames, although they last 0.4 in total.
    EXPECT_EQ(CallsAfter(0.2), "a");
    EXPECT_EQ(CallsAfter(0.2), "");
    FrameLoop::SetSuspended(false);
    EXPECT_EQ(CallsAfter(0.2), "b");
}
