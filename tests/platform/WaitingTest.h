#pragma once
#include <thread>

#include "engine/base/Task.h"
#include "platform/PlatformTest.h"

/// For tests in which a server and the driven clock must come together: a millisecond of the server's is ten of
/// the game's.
class WaitingTest : public PlatformTest {
protected:
    static constexpr double Pace = 10;

    /// False when it did not come true within so many seconds of the game. Where the game waits for an answer only
    /// briefly a slower pace is needed, or a busy machine makes the server seem silent.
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
        EXPECT_TRUE(RunUntil([&] { return task.IsCompleted(); })) << "It never ended";
        return task;
    }
};
