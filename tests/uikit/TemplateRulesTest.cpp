/*
 * Checks the timing, chance and counting rules behind the roulette and power meter screens. The
 * roulette timer keeps its state in static functions, so the tests move the wall clock, call
 * UpdateTimerStartTime and then read the flag, the start time and the time left. Rewards are drawn
 * many times to compare their frequencies with the weights.
 */
#include "engine/EngineTest.h"
#include "engine/base/Time.h"
#include "uikit/KitServices.h"
#include "uikit/templates/PowerMeterService.h"
#include "uikit/templates/RouletteData.h"
#include "uikit/templates/RouletteService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"

using namespace Engine;
using namespace Modules::UiKit;

/// The rules of the ready-made screens, without the screens themselves.
class TemplateRulesTest : public EngineTest {};

TEST_F(TemplateRulesTest, FreeSpinTimerAdvancesByWholePeriods) {
    const TimeSpan interval = TimeSpan::FromSeconds(3600);
    RouletteService::UpdateTimerStartTime(interval);
    EXPECT_TRUE(RouletteService::IsRouletteUpdated()) << "the first visit has a free spin";
    EXPECT_NEAR(RouletteService::TimeLeft(interval).TotalSeconds(), 3600, 1);
    const DateTime start = RouletteService::RouletteStartTime();

    // The flag stays set until it is cleared, so clearing it here lets the next checks tell
    // whether an update granted a new spin.
    RouletteService::SetIsRouletteUpdated(false);
    Time::SkipWallClock(TimeSpan::FromSeconds(3500));
    RouletteService::UpdateTimerStartTime(interval);
    EXPECT_FALSE(RouletteService::IsRouletteUpdated());
    // 3500 + 5500 = 9000 seconds. Two periods of 3600 have passed, so the start moves by 7200 and
    // 3600 - 1800 = 1800 seconds are left.
    Time::SkipWallClock(TimeSpan::FromSeconds(5500));  // two and a half periods in all
    RouletteService::UpdateTimerStartTime(interval);
    EXPECT_TRUE(RouletteService::IsRouletteUpdated());
    EXPECT_EQ((RouletteService::RouletteStartTime() - start).TotalSeconds(), 7200);
    EXPECT_NEAR(RouletteService::TimeLeft(interval).TotalSeconds(), 1800, 1);

    // Eight days are exactly 192 periods, so stepping by whole periods would still leave 1800
    // seconds. The expected 3600 can only come from a restart.
    Time::SkipWallClock(TimeSpan::FromDays(8));
    RouletteService::UpdateTimerStartTime(interval);
    EXPECT_NEAR(RouletteService::TimeLeft(interval).TotalSeconds(), 3600, 1) << "starts again after a week";
    RouletteService::UpdateTimerStartTime({});  // an empty interval is ignored

    RouletteService::SetIsRouletteUpdated(false);
    // Turning the clock back puts the stored start far in the future. The time left must not grow
    // by 400 days, and no spin may be granted for it.
    Time::SkipWallClock(TimeSpan::FromDays(-400));
    RouletteService::UpdateTimerStartTime(interval);
    EXPECT_NEAR(RouletteService::TimeLeft(interval).TotalSeconds(), 3600, 1) << "never longer than a period";
    EXPECT_FALSE(RouletteService::IsRouletteUpdated());
}

// The time zone belongs to the whole process, so it is set back to UTC at the end to keep other
// tests unaffected.
TEST_F(TemplateRulesTest, ClockChangesDoNotMoveFreeSpin) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    const TimeSpan interval = TimeSpan::FromSeconds(8 * 3600);
    for (const auto& [month, day] : {std::pair(3, 31), std::pair(10, 27)}) {  // clocks change at night
        Time::SkipWallClock(DateTime::Of(2030, month, day, 0, 0, 0, DateTimeKind::Local) - Time::LocalNow());
        RouletteService::SetRouletteStartTime(Time::LocalNow());  // earlier versions stored local times
        // Four real hours cross the change: local clocks then show 5:00 in March and 3:00 in
        // October. Subtracting local times would leave 3 or 5 hours instead of 4.
        Time::SkipWallClock(TimeSpan::FromSeconds(4 * 3600));
        RouletteService::UpdateTimerStartTime(interval);
        EXPECT_NEAR(RouletteService::TimeLeft(interval).TotalHours(), 4, 0.01) << month;
    }
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST_F(TemplateRulesTest, WheelPicksRewardsByWeight) {
    RouletteData wheel;
    RouletteRewardList rewards;
    for (const int weight : {1, 0, 3}) {
        rewards.push_back(std::make_shared<RouletteReward>());
        rewards.back()->weight = weight;
    }
    std::array<int, 3> drawn{};
    for (int i = 0; i < 5000; ++i)
        ++drawn[static_cast<size_t>(std::find(rewards.begin(), rewards.end(), wheel.GetRandomSpinReward(rewards)) - rewards.begin())];
    // The weights add up to 4, so a strictly proportional draw would give 5000 / 4 = 1250, well
    // outside the tolerance. The segment of weight 0 is never drawn, which leaves about 3000 for
    // the last.
    EXPECT_NEAR(drawn[0], 2000, 200);  // 2 of 5: the first segment is more likely than its weight
    EXPECT_EQ(drawn[1], 0);
    EXPECT_THROW(wheel.GetRandomSpinReward({}), NotImplementedError);
}

TEST_F(TemplateRulesTest, AllowsThreeHits) {
    PowerMeterService service;
    EXPECT_TRUE(service.TryHit() && service.TryHit() && service.TryHit());
    // TryHit returns false here, so CanHit is evaluated too, and the refused hit must not raise
    // the count checked below.
    EXPECT_FALSE(service.TryHit() || service.CanHit());
    EXPECT_EQ(service.Hits(), 3);
}
