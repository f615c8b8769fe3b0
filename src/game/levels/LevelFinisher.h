#pragma once
#include "game/base/GameEventService.h"

namespace Hc::Services {
class ITimeService;
}

namespace Mirovane {

/// Ends the level: shows the result after a delay and possibly an ad.
class LevelFinisher final : public Object {
public:
    explicit LevelFinisher(IGameEventService& gameEventService) : gameEventService(gameEventService) {}
    ~LevelFinisher() override { Clear(); }
    void Run(float delay);
    void Clear();

private:
    void Finish();
    IGameEventService& gameEventService;
};

/// A short slow-motion effect.
class SlowMotionHelper final : public Object {
public:
    static constexpr float SetDuration = 0.2f;

    SlowMotionHelper();
    /// Slows down over this duration, then takes as long to return.
    void Run(float setDuration);
    /// Adapts the physics step, too.
    void SetTimeScale(float timeScale);
    void Clear();

private:
    ITimeService& timeService;
};

}  // namespace Mirovane
