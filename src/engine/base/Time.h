#pragma once
#include <cstdint>

#include "engine/base/DateTime.h"

namespace Engine {

/// All time that the game sees. The frame loop moves it on; a test drives it by hand, and then the
/// wall clock follows too.
class Time {
public:
    /// Frame time in seconds, by the time scale: 0 while the game stands still.
    static float Delta();
    /// Frame time without the scale: never 0, at most a third of a second.
    static float UnscaledDelta();
    static float Scale();
    static void SetScale(float scale);

    /// Length of one physics step in scaled seconds.
    static float PhysicsStep();
    static void SetPhysicsStep(float seconds);

    /// Scaled and unscaled seconds at the start of this frame, since the start of the game.
    static float Now();
    static float UnscaledNow();
    /// Seconds since the start, read anew at every call, from any thread.
    static double RealSinceStart();
    static int FrameCount();

    static DateTime UtcNow();
    static DateTime LocalNow() { return UtcNow().ToLocal(); }

    // For the frame loop.
    static constexpr float MaxDelta = 1.0f / 3;
    static void BeginFrame(double realDelta);

    // For tests and tools.
    /// From here on time moves by frames alone, and the wall clock starts at the given moment.
    static void Drive(const DateTime& utcStart);
    static bool IsDriven();
    /// Moves the driven wall clock without a frame, as a night between two sessions does.
    static void SkipWallClock(TimeSpan span);
    static void Reset();
};

}  // namespace Engine
