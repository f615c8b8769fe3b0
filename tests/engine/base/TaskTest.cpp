/*
 * Tests tasks, coroutines, cancellation and worker threads against a frame loop that the tests
 * advance by hand. Delays and cancelled waits only make progress when frames run, so most tests
 * start something, run frames and then look at the status. Work in the pool finishes at an unknown
 * moment and is awaited by polling. Errors that nobody observes end up in the log, where each has
 * to be announced with ExpectLog.
 */
#include <thread>

#include "engine/EngineTest.h"
#include "engine/base/Cancellation.h"
#include "engine/base/Statics.h"
#include "engine/base/Workers.h"

using namespace Engine;

/// Runs frames until something has happened on another thread.
static void WaitFor(const std::function<bool()>& isDone) {
    // Frames have to run inside the loop, because a coroutine that returns to the main thread is
    // resumed by them. There is no timeout: a condition that never comes true hangs the test.
    while (!isDone()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        FrameLoop::Run(1.0 / 60);
    }
}

TEST_F(EngineTest, TaskFinishesOnceAndRunsAllCallbacks) {
    const TaskSource<int> source;
    std::string calls;
    source.GetTask().Then([&] { calls += "a"; });
    // A throwing callback is logged and must not keep the next one from running, hence "ab".
    source.GetTask().Then([] { throw IoError("a bad callback"); });
    source.GetTask().Then([&] { calls += "b"; });
    ExpectLog("a bad callback");
    EXPECT_TRUE(source.SetResult(1));
    EXPECT_FALSE(source.SetResult(2));
    EXPECT_FALSE(source.SetCancelled());
    EXPECT_EQ(calls, "ab");
    EXPECT_EQ(source.GetTask().Result(), 1);

    const auto awaitEmpty = []() -> Task<> {
        const Task<> empty;  // from a function with nothing to wait for, which returns {}
        co_await empty;
    };
    EXPECT_EQ(awaitEmpty().Status(), TaskStatus::Succeeded);
}

static Task<> Fail(std::string text) {
    co_await Delay(1);
    throw IoError(text);
}

TEST_F(EngineTest, UnobservedTaskErrorsAreLogged) {
    // The returned task is dropped at once, so no one can ask for its error any more.
    Fail("forgotten");
    ExpectLog("forgotten");
    RunFrames(1);

    ExpectLog("in the pool");  // before the call, since the worker may be quick
    Workers::Run([] { throw IoError("in the pool"); });
    WaitFor([&] {
        return std::find_if(log.begin(), log.end(), [](auto& each) { return each.find("in the pool") != each.npos; }) != log.end();
    });

    const Task<> observed = Fail("observed");  // isn't logged
    RunFrames(1);
    EXPECT_THROW(observed.Result(), IoError);
}

TEST_F(EngineTest, DelayUsesRealTimeWhileGameIsPaused) {
    Time::SetScale(0);
    FrameLoop::SetSuspended(true);
    const Task<> delay = Delay(100);
    // 0.09 s is just short of the 100 ms delay; the 0.02 s that follow pass it, although scaled
    // time stands still.
    Run(0.09, 0.01);
    EXPECT_FALSE(delay.IsCompleted());
    Run(0.02, 0.01);
    EXPECT_EQ(delay.Status(), TaskStatus::Succeeded);
}

TEST_F(EngineTest, CancellationWorksByCallTimeoutLinkOrDestruction) {
    std::optional<CancellationSource> called(std::in_place), limited(std::in_place, 500), destroyed(std::in_place);
    // The empty token contributes nothing. `destroyed` is left out of the links, so its end must
    // not cancel this source.
    std::optional<CancellationSource> linked(CancellationSource::Linked({CancellationToken(), called->Token(), limited->Token()}));
    const auto after = [](const auto& source) { return Delay(10000, source->Token()); };
    const std::vector<Task<>> tasks{after(called), after(limited), after(destroyed), after(linked)};
    const auto cancelled = [&] {
        std::string text;
        for (const Task<>& task : tasks) text += task.IsCompleted() ? "x" : "-";
        return text;
    };
    destroyed.reset();
    RunFrames(1);
    EXPECT_EQ(cancelled(), "--x-");
    // Passes the 500 ms limit, which cancels `limited` and through it `linked`; `called` is still
    // waiting.
    Run(0.6);
    EXPECT_EQ(cancelled(), "-xxx");
    called->Cancel();
    EXPECT_EQ(cancelled(), "-xxx") << "waiters resume later, not within Cancel()";
    RunFrames(1);
    EXPECT_EQ(cancelled(), "xxxx");
    EXPECT_EQ(after(called).Status(), TaskStatus::Cancelled) << "immediately if the source was already cancelled";
}

namespace {

struct Loader : Object {
    explicit Loader(std::string& steps) : steps(steps) {}
    // `held` is passed by value and so lives in the coroutine's frame. Its use count tells whether
    // that frame still exists.
    Task<int> Load(Task<> wait, std::shared_ptr<int> held) {
        co_await wait;
        steps += "loaded";
        co_return *held;
    }
    std::string& steps;
};

}  // namespace

TEST_F(EngineTest, CoroutineEndsWithItsObject) {
    const TaskSource<> source;
    std::string steps;
    auto loader = std::make_unique<Loader>(steps);
    const auto held = std::make_shared<int>(7);
    const Task<int> load = loader->Load(source.GetTask(), held);
    // The coroutine is waiting at this point. Completing the source afterwards must not resume it,
    // as it would write through a destroyed object.
    loader.reset();
    source.SetResult();
    EXPECT_EQ(steps, "");
    EXPECT_EQ(load.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(held.use_count(), 1) << "the coroutine's arguments are destroyed";
}

TEST_F(EngineTest, CoroutineIsCancelledIfItCanNeverResume) {
    std::string steps;
    Loader loader(steps);
    const auto held = std::make_shared<int>(7);
    // The temporary source is gone at the end of this statement, so nothing can complete the
    // awaited task. The cancellation shows up only with the next frame.
    const Task<int> load = loader.Load(TaskSource<>().GetTask(), held);
    EXPECT_FALSE(load.IsCompleted());
    RunFrames(1);
    EXPECT_EQ(load.Status(), TaskStatus::Cancelled);

    loader.Load(Delay(1000), held);
    EXPECT_EQ(held.use_count(), 2);
    Statics::ResetAll();
    EXPECT_EQ(held.use_count(), 1) << "a reset destroys waiting coroutines";
}

TEST_F(EngineTest, AwaitResumesOnMainThreadOrPoolAsBefore) {
    bool isBack = false;
    const auto visitPool = [](bool& isBack) -> Task<> {
        const auto isMain = [] { return MainThread::IsCurrent(); };
        EXPECT_FALSE(co_await Workers::Run(isMain));
        EXPECT_TRUE(isMain());
        isBack = true;
    };
    visitPool(isBack);
    WaitFor([&] { return isBack; });

    const auto stayInPool = []() -> Task<bool> {
        co_await Delay(1);
        co_return MainThread::IsCurrent();
    };
    // The outer task finishes when stayInPool first suspends and hands back its own task, so both
    // have to be awaited.
    const Task<Task<bool>> started = Workers::Run(stayInPool);
    WaitFor([&] { return started.IsCompleted() && started.Result().IsCompleted(); });
    EXPECT_FALSE(started.Result().Result());
}

TEST_F(EngineTest, WorkerQueueKeepsOrder) {
    std::vector<int> done, expected;
    Task<int> last;
    {
        WorkerQueue queue;
        for (int i = 0; i < 1000; ++i) {
            expected.push_back(i);
            // Jobs append to `done` without a lock, which relies on the queue running them one
            // after another.
            last = queue.Run([&done, i] { return done.push_back(i), i; });
        }
        queue.Run([] { throw IoError("one of them failed"); });
        ExpectLog("one of them failed");
        // Waits for the queued jobs, so that `done` is complete when it is compared.
        queue.Finish();
    }
    EXPECT_EQ(done, expected);
    EXPECT_EQ(last.Result(), 999);
}
