#pragma once
#include <thread>

#include "engine/base/Task.h"
#include "platform/PlatformTest.h"

/// For tests that combine a real server with the driven clock. By default, game time passes ten times as fast as real time.
class WaitingTest : public PlatformTest {
protected:
    static constexpr double Pace = 10;

    /// Runs frames until the condition is true. Returns false if that takes longer than the given seconds of game
    /// time. If the game only waits briefly for a response, use a slower pace, or the test fails on a busy machine.
    template <class F>
    bool RunUntil(F&& condition, double seconds = 60, double pace = Pace) {
        for (double left = seconds; left > 0 && !condition(); left -= pace / 1000) {
            RunFrames(1, pace / 1000);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }
    template <class T>
    const Engine::Task<T>& Finish(const Engine::Task<T>& task) {
        EXPECT_TRUE(RunUntil([&] { return task.IsCompleted(); })) << "the task never finished";
        return task;
    }
};
