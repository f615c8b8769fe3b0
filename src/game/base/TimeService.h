/*
 * Puts the engine's static clock behind an interface, so that callers can depend on a service
 * instead of on Time. The implementation forwards to Time and keeps no state of its own, so a time
 * scale or physics step set here applies to everything else that reads Time.
 */
#pragma once
#include "engine/base/Time.h"
#include "game/base/Game.h"

namespace Hc::Services {

/// The game's access to the clocks.
class ITimeService {
public:
    virtual ~ITimeService() = default;
    virtual float TimeScale() = 0;
    virtual void SetTimeScale(float value) = 0;
    virtual float FixedDeltaTime() = 0;
    virtual void SetFixedDeltaTime(float value) = 0;
    virtual float DeltaTime() = 0;
    virtual float GameTime() = 0;
    /// Unix time in whole seconds.
    virtual int64_t Timestamp() = 0;
};

class MotorTimeService final : public Object, public ITimeService {
public:
    float TimeScale() override { return Time::Scale(); }
    void SetTimeScale(float value) override { Time::SetScale(value); }
    float FixedDeltaTime() override { return Time::PhysicsStep(); }
    void SetFixedDeltaTime(float value) override { Time::SetPhysicsStep(value); }
    float DeltaTime() override { return Time::Delta(); }
    float GameTime() override { return Time::Now(); }
    // Comes from the UTC clock instead of the game clock, so it is not the value to compare with
    // GameTime().
    int64_t Timestamp() override { return Time::UtcNow().UnixSeconds(); }
};

}  // namespace Hc::Services
