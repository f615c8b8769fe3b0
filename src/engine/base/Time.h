#pragma once
#include <cstdint>

#include "engine/base/DateTime.h"

namespace Engine {

/// The game's clock. The frame loop advances it; tests can drive it by hand, wall clock included.
class Time {
public:
    /// Duration of this frame in seconds, multiplied by the time scale: 0 while the game is paused.
    static float Delta();
    /// Without the time scale: never 0, at most a third of a second.
    static float UnscaledDelta();
    static float Scale();
    static void SetScale(float scale);

    /// Length of a physics step in scaled seconds.
    static float PhysicsStep();
    static void SetPhysicsStep(float seconds);

    /// Seconds since the start of the game, scaled and unscaled, as of this frame.
    static float Now();
    static float UnscaledNow();
    /// Real seconds since the start, up to date at every call. Thread-safe.
    static double RealSinceStart();
    static int FrameCount();

    static DateTime UtcNow();
    static DateTime LocalNow() { return UtcNow().ToLocal(); }

    static constexpr float MaxDelta = 1.0f / 3;
    /// Called by the frame loop.
    static void BeginFrame(double realDelta);

    // For tests and tools.

    /// From now on only frames advance the time ("driven clock"). The wall clock starts at the given time.
    static void Drive(const DateTime& utcStart);
    static bool IsDriven();
    /// Advances the driven wall clock without running frames, like a night between two sessions.
    static void SkipWallClock(TimeSpan span);
    /// Back to the real clock.
    static void Reset();
};

}  // namespace Engine
