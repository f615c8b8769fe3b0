/*
 * Keeps one process-wide clock with two kinds of time. The frame values (deltas, their sums, the
 * frame count) advance in BeginFrame, while RealSinceStart and UtcNow read the system clocks at
 * each call. After Drive those two come from stored values instead, which BeginFrame and
 * SkipWallClock move on, until Reset.
 */
#include "engine/base/Time.h"

#include <algorithm>
#include <atomic>
#include <chrono>

#include "engine/base/Statics.h"

namespace Engine {

namespace {

using SteadyClock = std::chrono::steady_clock;

struct TimeState {
    float delta = 0, unscaledDelta = 0.016f, scale = 1, physicsStep = 0.02f;
    // Summed as doubles: a float near 100000 seconds has steps of about 0.008 and would distort
    // each added frame.
    double now = 0, unscaledNow = 0;
    int frame = 0;
};

TimeState state;
const SteadyClock::time_point processStart = SteadyClock::now();
std::atomic<bool> driven{false};
std::atomic<double> drivenReal{0};       // seconds since the start of the driven clock
std::atomic<int64_t> drivenUtcStart{0};  // ticks

const Statics::Reset reset{&Time::Reset};

}  // namespace

float Time::Delta() { return state.delta; }
float Time::UnscaledDelta() { return state.unscaledDelta; }
float Time::Scale() { return state.scale; }
void Time::SetScale(float scale) {
    // Written as a negation so that NaN is rejected too. A new scale affects Delta from the next
    // BeginFrame on.
    if (!(scale >= 0)) throw ArgumentOutOfRangeError("scale", "The time scale cannot be negative");
    state.scale = scale;
}
float Time::PhysicsStep() { return state.physicsStep; }
void Time::SetPhysicsStep(float seconds) { state.physicsStep = std::max(seconds, 0.0001f); }
float Time::Now() { return static_cast<float>(state.now); }
float Time::UnscaledNow() { return static_cast<float>(state.unscaledNow); }
int Time::FrameCount() { return state.frame; }

double Time::RealSinceStart() {
    return driven ? drivenReal.load() : std::chrono::duration<double>(SteadyClock::now() - processStart).count();
}

DateTime Time::UtcNow() {
    if (driven) return DateTime{drivenUtcStart, DateTimeKind::Utc} + TimeSpan::FromSeconds(drivenReal);
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    const auto ticks = std::chrono::duration_cast<std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>>(sinceEpoch);
    return {DateTime::UnixEpochTicks + ticks.count(), DateTimeKind::Utc};
}

void Time::BeginFrame(double realDelta) {
    // The driven clock takes the full duration, the frame values a limited one: with 2 seconds and
    // scale 0.5, drivenReal grows by 2, unscaledDelta is 1/3 and delta 1/6.
    if (driven) drivenReal = drivenReal + realDelta;
    state.unscaledDelta = std::clamp(static_cast<float>(realDelta), 1e-5f, MaxDelta);
    state.delta = state.unscaledDelta * state.scale;
    state.now += static_cast<double>(state.delta);
    state.unscaledNow += static_cast<double>(state.unscaledDelta);
    ++state.frame;
}

void Time::Drive(const DateTime& utcStart) {
    drivenUtcStart = utcStart.ToUtc().ticks;
    drivenReal = 0;
    // Set last, so that a thread that sees the switch from the real clock also sees the new start
    // values.
    driven = true;
}
bool Time::IsDriven() { return driven; }
void Time::SkipWallClock(TimeSpan span) { drivenUtcStart += span.ticks; }

void Time::Reset() {
    state = TimeState();
    driven = false;
    drivenReal = 0;
}

}  // namespace Engine
