/*
 * Tests what is remembered about the player: level progress, balances, first launch, skins and the
 * limits on vibration. Many checks go through a service and then read or overwrite the stored
 * preference directly, which fixes the key names and formats used in saves. Damaged values are
 * written on purpose to see that the services replace them or fall back to a default.
 */
#include <limits>

#include "engine/haptics/Haptics.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/base/RateUsService.h"
#include "game/base/VibrationService.h"

using namespace Engine;
using namespace Mirovane;
using Modules::General::CustomPrefStore;

class PlayerDataTest : public GameTest {
protected:
    // The fields below are initialized in this order and use the hub, so it has to stay first.
    ServicesHub& hub = ServicesHub::Instance();
    IPrefsService& prefs = hub.PrefsService();
    IPlayerDataService& player = hub.PlayerDataService();
    // Raises the events of a level's end in order, the result first and then the exit. This moves
    // the player on without a running level.
    void LeaveLevel() {
        hub.GameEventService().ResultEvents().PrepareResultEnter();
        hub.GameEventService().ResultEvents().PrepareLevelExit();
    }
};

TEST_F(PlayerDataTest, LeavingLevelAdvancesToNext) {
    EXPECT_EQ(player.CurrentLevel(), 1);
    EXPECT_EQ(player.MatchesPlayed(), 0);
    EXPECT_EQ(player.KeyEarnLatestLevel(), -1);
    EXPECT_EQ(hub.CurrencyService().GetMoney() + hub.CurrencyService().GetStars() + hub.CurrencyService().GetHammers(), 0);
    std::vector<std::pair<int, int>> changes;
    // Records the level passed to the handler next to the one the service returns at that moment.
    // The first pair is {1, 2}: the event names the level just left, while the service has already
    // advanced.
    player.CurrentLevelChanged().Add([&](int level) { changes.emplace_back(level, player.CurrentLevel()); });
    LeaveLevel();
    LeaveLevel();
    EXPECT_EQ(changes, (std::vector<std::pair<int, int>>{{1, 2}, {2, 3}}));
    EXPECT_EQ(player.MatchesPlayed(), 2);
    player.WriteKeyEarnLatestLevel();
    EXPECT_EQ(prefs.GetInt("latest_key_earn_level", 0), 3);
    EXPECT_EQ(prefs.GetInt("current_level", 0), 3);

    // An invalid number in the save must not prevent playing this level and the next.
    for (const int stored : {std::numeric_limits<int>::min(), 0, std::numeric_limits<int>::max()}) {
        prefs.SetInt("current_level", stored);
        EXPECT_GE(player.CurrentLevel(), 1) << stored;
        // From the largest int, adding 1 would overflow to a negative level, so the number is
        // checked again after the level has been left.
        LeaveLevel();
        EXPECT_GE(player.CurrentLevel(), 1) << stored;
    }
}

TEST_F(PlayerDataTest, SavesBalancesAndReportsMoneyChanges) {
    ICurrencyService& currency = hub.CurrencyService();
    int changes = 0;
    hub.GameEventService().CurrencyEvents().MoneyChanged.Add([&](const auto&...) { ++changes; });
    currency.EarnMoney(70);
    currency.SpendMoney(30);
    currency.EarnKeys(2);
    EXPECT_EQ(currency.GetMoney(), 40);
    EXPECT_EQ(hub.PrefsService().GetInt("money_amount", 0), 40);
    EXPECT_EQ(hub.PrefsService().GetInt("keys_amount", 0), 2);
    EXPECT_THROW(currency.SpendMoney(41), ArgumentOutOfRangeError);
    EXPECT_EQ(currency.GetMoney(), 40);
    // Earning 70 and spending 30 are the two changes. The keys do not raise this event, and
    // neither does the refused payment of 41.
    EXPECT_EQ(changes, 2);
}

TEST_F(PlayerDataTest, SavesFirstLaunchOnce) {
    // There is no default for the first launch: reading it before it has been written is an error.
    EXPECT_THROW(player.FirstLaunchDateTime(), InvalidOperationError);
    player.WriteFirstLaunchDateTimeIfNeeded();
    const DateTime first = player.FirstLaunchDateTime();
    EXPECT_EQ(first.kind, DateTimeKind::Local);
    EXPECT_TRUE(CustomPrefStore::GetString("first_launch_timestamp").starts_with('-')) << "the highest bit marks a local time";
    // Moves the clock on, so a second write that replaced the first would show up as a different
    // time.
    Run(3);
    player.WriteFirstLaunchDateTimeIfNeeded();
    EXPECT_EQ(player.FirstLaunchDateTime(), first);
    // A value that cannot be read is deleted and counts as missing, so the next write stores the
    // current, later time.
    prefs.SetString("first_launch_timestamp", "x");
    ExpectLog("Deleting the unreadable preference first_launch_timestamp");
    player.WriteFirstLaunchDateTimeIfNeeded();
    EXPECT_GT(player.FirstLaunchDateTime(), first) << "replaced, since it was unreadable";
}

TEST_F(PlayerDataTest, PreferencesStoreLongsAndEmptyStrings) {
    for (const int64_t value : {std::numeric_limits<int64_t>::min(), int64_t(-1), std::numeric_limits<int64_t>::max()}) {
        prefs.SetLong("long", value);
        EXPECT_EQ(prefs.GetLong("long", 5), value);
    }
    EXPECT_EQ(prefs.GetLong("missing", 5), 5);
    prefs.SetString("text", "");
    // A stored empty string reads as nothing if the fallback is nullopt, but as "" if the fallback
    // is a text. The fallback itself is not returned, because the key exists.
    EXPECT_EQ(prefs.GetString("text", std::nullopt), std::nullopt);
    EXPECT_EQ(prefs.GetString("text", "default"), "");
    EXPECT_THROW(prefs.GetLong("text", 5), FormatError);
    // Neither an unknown name nor a number outside the enumeration may reach the game. Both give a
    // default skin.
    prefs.SetString("cannon_skin", "Nothing");
    EXPECT_EQ(player.Skins().CannonSkin(), CannonSkinType::Star);
    prefs.SetString("grindable_skin", "99");
    EXPECT_EQ(player.Skins().GrindableSkin(), GrindableType::DarkBark);
}

TEST_F(PlayerDataTest, LimitsVibrationsInGameTime) {
    IVibrationService& vibration = hub.VibrationService();
    // The list of played effects may already have entries, so only those added from here on are
    // counted.
    const size_t before = Haptics::Played().size();
    const auto played = [&] { return Haptics::Played().size() - before; };
    vibration.PlayVibration(HapticType::LightImpact);
    // Dropped, because it follows the first one immediately. The limit holds across different
    // types.
    vibration.PlayVibration(HapticType::HeavyImpact);
    EXPECT_EQ(played(), 1u);
    Run(0.06);
    vibration.PlayVibration(HapticType::LightImpact);
    EXPECT_EQ(played(), 2u);
    // With a scale of 0 the second that follows does not count towards the pause between
    // vibrations.
    Time::SetScale(0);
    Run(1);
    vibration.PlayVibration(HapticType::MediumImpact);
    EXPECT_EQ(played(), 2u) << "game time is paused";
    Time::SetScale(1);
    Run(0.1);
    // The longer delay holds back the next LightImpact, and the MediumImpact after it is dropped
    // because vibration is disabled. Once enabled again, MediumImpact plays at once, since the 5
    // seconds apply only to LightImpact.
    vibration.SetVibrationDelay(HapticType::LightImpact, 5);
    vibration.PlayVibration(HapticType::LightImpact);
    vibration.SetIsVibrationDisabled(true);
    vibration.PlayVibration(HapticType::MediumImpact);
    EXPECT_EQ(played(), 2u);
    vibration.SetIsVibrationDisabled(false);
    vibration.PlayVibration(HapticType::MediumImpact);
    EXPECT_EQ(played(), 3u);
}
