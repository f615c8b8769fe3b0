/*
 * Runs two timed effects, the delayed switch to the Result state and a slow-motion dip, as tween
 * sequences keyed by their own object. Clear uses that key to cancel whatever is still pending.
 */
#include "game/levels/LevelFinisher.h"

#include "engine/tween/Tweens.h"
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/GameManager.h"
#include "game/base/LevelEvents.h"
#include "game/base/TimeService.h"

namespace Mirovane {

void LevelFinisher::Run(float delay) { Tweens::Sequence(this).Wait(delay).Then(&LevelFinisher::Finish); }

void LevelFinisher::Clear() { Tweens::Kill(this); }

void LevelFinisher::Finish() {
    // Comes before the ad, since the Result state is requested only in the ad's callback.
    gameEventService.ResultEvents().PrepareResultEnter();
    // The level ends whatever happens to the ad.
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(
        AdModule::Interstitial, "BeforeResult", [](auto&&...) { GameManager::Instance()->RequestGameState(GameStateType::Result); });
}

static constexpr float FixedDeltaTime = 0.02f;

SlowMotionHelper::SlowMotionHelper() : timeService(ServicesHub::Instance().TimeService()) {}

void SlowMotionHelper::Run(float setDuration) {
    const auto to = [this](float timeScale, float duration) {
        return Tweens::To([this] { return timeService.TimeScale(); }, [this](float value) { SetTimeScale(value); }, timeScale, duration);
    };
    Tweens::Sequence(this).Append(to(0.3f, setDuration)).Wait(0.3f).Append(to(1, setDuration));
}

void SlowMotionHelper::Clear() {
    // The tween goes first, or its next update would overwrite the normal speed set below.
    Tweens::Kill(this);
    SetTimeScale(1);
}

void SlowMotionHelper::SetTimeScale(float timeScale) {
    // The step shrinks with the time scale, so physics runs equally often in real time: at 0.3 it
    // is 0.006 instead of 0.02.
    timeService.SetFixedDeltaTime(timeScale * FixedDeltaTime);
    if (timeService.TimeScale() > 0) timeService.SetTimeScale(timeScale);  // if the game was paused meanwhile, leave it paused
}

}  // namespace Mirovane
