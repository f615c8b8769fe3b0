#pragma once
#include "game/base/GameEventService.h"

namespace Hc::Services {
class ITimeService;
}

namespace Mirovane {

/// Leads to the result: after a while, and after an ad if there is one.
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

/// Lets the world pass slowly for a moment.
class SlowMotionHelper final : public Object {
public:
    static constexpr float SetDuration = 0.2f;

    SlowMotionHelper();
    /// Slower within so many seconds, then as long back again.
    void Run(float setDuration);
    void Clear();

private:
    void SetTimeScale(float timeScale);
    ITimeService& timeService;
};

}  // namespace Mirovane
