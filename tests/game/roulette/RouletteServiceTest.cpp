/*
 * Checks the wheel's free spin, its saved prizes and its twelve-hour countdown against a wall
 * clock that the tests move themselves. The fixture puts the player on level 8, the first on which
 * the wheel refreshes; Pass shifts the clock and HoursLeft reads the countdown. As the service
 * keeps its state in preferences, tests can damage a stored value or build a second service on the
 * same data.
 */
#include "game/roulette/RouletteService.h"

#include "framework/ioc/ServiceContainer.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/shop/ShopService.h"
#include "meta/RouletteUtil.h"

using namespace Mirovane;
using Modules::General::CustomPrefStore;

class RouletteServiceTest : public GameTest {
protected:
    RouletteServiceTest() { CustomPrefStore::SetInt("current_level", 8); }
    static IRouletteService& Roulette() { return ServicesHub::Instance().RouletteService(); }
    // Takes fractions, so 12.1 hours are 43560 s, and negative values, which set the clock back.
    static void Pass(double hours) { Time::SkipWallClock(TimeSpan::FromSeconds(hours * 3600)); }
    static double HoursLeft() { return Roulette().TimeUntilRefresh().TotalHours(); }
};

TEST_F(RouletteServiceTest, OffersFreeSpinOncePerRefresh) {
    int refreshes = 0;
    ServicesHub::Instance().GameEventService().RouletteEvents().Refreshed.Add([&] { ++refreshes; });
    CustomPrefStore::SetInt("current_level", 7);
    EXPECT_FALSE(Roulette().TryRefresh());
    EXPECT_EQ(HoursLeft(), 0);
    EXPECT_TRUE(Roulette().LastRewardData().empty());

    CustomPrefStore::SetInt("current_level", 8);
    // Asking this already refreshes the wheel, so TryRefresh has nothing left to do and the event
    // has fired once.
    EXPECT_TRUE(Roulette().ShouldShowRouletteAutomatically());
    EXPECT_FALSE(Roulette().TryRefresh());
    EXPECT_EQ(refreshes, 1);
    Roulette().WriteRouletteShow();
    EXPECT_FALSE(Roulette().ShouldShowRouletteAutomatically());
    Pass(12.1);
    EXPECT_FALSE(Roulette().ShouldShowRouletteAutomatically());  // the previous free spin is still unused
    EXPECT_EQ(refreshes, 2);
    // Using up the spin is what lets the next refresh show the wheel by itself again.
    Roulette().SetFreeSpinUnavailable();
    EXPECT_FALSE(Roulette().IsRouletteRefreshed());
    Pass(12.1);
    EXPECT_TRUE(Roulette().ShouldShowRouletteAutomatically());
    EXPECT_EQ(refreshes, 3);
}

TEST_F(RouletteServiceTest, RestoresSavedPrizes) {
    Roulette().TryRefresh();
    const auto pack = Roulette().LastRewardData();
    ASSERT_EQ(pack.size(), 8u);
    // Has to stop the test on failure, because the item created from this prize is dereferenced
    // below.
    ASSERT_EQ(pack[0]->Type(), RouletteRewardType::Cannon);
    EXPECT_EQ(pack[1]->Type(), RouletteRewardType::Currency);
    EXPECT_GT(dynamic_cast<CurrencyRouletteRewardInfo&>(*pack[1]).value, 0);
    EXPECT_TRUE(pack[0]->IsAvailable());
    ServicesHub::Instance().ShopService().TryUnlockItem(*pack[0]->CreateInventoryItem(), false);
    // The prizes are read again after the unlock: the same cannon is still on the wheel, but no
    // longer available.
    EXPECT_FALSE(Roulette().LastRewardData()[0]->IsAvailable());
}

TEST_F(RouletteServiceTest, CountdownSurvivesClockChanges) {
    Roulette().TryRefresh();
    EXPECT_NEAR(HoursLeft(), 12, 0.01);
    Pass(5);
    EXPECT_NEAR(HoursLeft(), 7, 0.01);
    Pass(-30);  // the clock is set back while the game runs
    // Setting the clock back by 30 hours neither adds to the wait nor restarts it: 12 - 5 = 7
    // hours remain, and the next 2 hours count as usual.
    EXPECT_NEAR(HoursLeft(), 7, 0.01);
    Pass(2);
    EXPECT_NEAR(HoursLeft(), 5, 0.01);

    // Simulates a restart: a new service with the same preferences.
    const auto restarted = [] {
        // The new service shares the container's preferences but has none of the running service's
        // memory, so the steps below rely on saved values alone.
        ServicesHub& hub = ServicesHub::Instance();
        auto& container = hub.Container();
        return std::make_unique<Hc::Services::RouletteService>(
            container.GetService<IPlayerDataService>(), container.GetService<IGameEventService>(), container.GetService<IPrefsService>());
    };
    // Leaves 5 - 4 = 1 hour, which both jumps back must preserve until a further hour really
    // passes.
    Pass(4);
    EXPECT_NEAR(restarted()->TimeUntilRefresh().TotalHours(), 1, 0.01);
    Pass(-100);  // the clock is set back while the game is closed
    EXPECT_NEAR(restarted()->TimeUntilRefresh().TotalHours(), 1, 0.01);
    Pass(-0.1);
    EXPECT_NEAR(restarted()->TimeUntilRefresh().TotalHours(), 1, 0.01);
    Pass(1);
    EXPECT_LE(restarted()->TimeUntilRefresh().TotalHours(), 0);
}

TEST_F(RouletteServiceTest, ReplacesUnreadableData) {
    for (const char* key : {"roulette_timerstart_time_key_postfix", "roulette_timerfinish_time_key_postfix",
                            "roulette_timerseen_time_key_postfix", "last_spin_roulette_reward"}) {
        SCOPED_TRACE(key);
        Roulette().TryRefresh();
        // Valid JSON of the wrong shape, written over a value that the refresh above has just
        // stored.
        CustomPrefStore::SetString(key, "[\"x\"]");
        // Must come before the call that logs. Timer keys are expected in the message themselves,
        // the prizes by a description.
        ExpectLog(key == std::string("last_spin_roulette_reward") ? "the prizes on the wheel" : key);
        Roulette().TryRefresh();
        EXPECT_EQ(Roulette().LastRewardData().size(), 8u);
        EXPECT_NEAR(HoursLeft(), 12, 0.01);
    }
}

TEST_F(RouletteServiceTest, FormatsTimeWithTotalHours) {
    using Modules::Meta::RouletteUtil;
    const char* mask = "{:02}:{:02}:{:02}";
    // 93784 s are 26 * 3600 + 3 * 60 + 4, so hours run past 24 instead of turning into days.
    // Negative spans are shown as zero.
    EXPECT_EQ(RouletteUtil::ToTotalHHMMSS(TimeSpan::FromSeconds(93784), mask), "26:03:04");
    EXPECT_EQ(RouletteUtil::ToTotalHHMMSS(TimeSpan::FromSeconds(-5), mask), "00:00:00");
}
