/*
 * Opens two demo scenes and checks what their services do, by the number of scheduled
 * notifications and by the log. Both tests also save a picture.
 */
#include "engine/base/Program.h"
#include "platform/desktop/NotificationCenter.h"
#include "play/Play.h"

using namespace Engine;
using Ostrakit::NotificationCenter;

/// Scenes that demonstrate a single service: ./play --scene NAME.
class DemosTest : public EngineTest {};

TEST_F(DemosTest, NotificationButtonsScheduleAndClear) {
    Play game({.scene = "Scenes/Notifications"});
    // Moves the clock to noon on a fixed day, so that the counts don't depend on when the test
    // runs.
    Time::SkipWallClock(DateTime::Of(2031, 6, 1, 12, 0, 0, DateTimeKind::Local) - Time::LocalNow());
    game.Run(0.5);
    game.SavePicture("demo_notifications");
    // The count is read while the program is minimised, because it is about what is scheduled for
    // a player who is away. Restoring it lets the next button be tapped.
    const auto whileAway = [&] {
        Program::SetMinimised(true);
        const size_t count = NotificationCenter::Scheduled().size();
        Program::SetMinimised(false);
        game.Run(0.1);
        return count;
    };
    EXPECT_TRUE(game.TapObject("Buttons/Hour"));
    EXPECT_EQ(whileAway(), 1u);
    ExpectLog("Time between notifications less, then minimal");
    EXPECT_TRUE(game.TapObject("Buttons/Repeatable"));
    EXPECT_EQ(whileAway(), 7u);  // 1 + 7, but the first of the seven would be too close to the other one
    EXPECT_TRUE(game.TapObject("Buttons/Clear"));
    EXPECT_EQ(whileAway(), 0u);
}

TEST_F(DemosTest, AbTestSceneLogsConfiguration) {
    Play game({.scene = "Scenes/AbTest"});
    game.Run(0.5);
    game.SavePicture("demo_abtest");
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr(
                         "log event 'ab_test_join' (af_param_test = '', af_param_group = 'hardcoded', af_param_hc = '1')")));
    // The text spans line breaks, so the three settings have to stand in one log entry, in this
    // order.
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr(
                         "DelayBetweenInterstitials = 60\nMinLevelForBannerShowing = 2\nAllowsInterstitialAfterResult = False")));
}
