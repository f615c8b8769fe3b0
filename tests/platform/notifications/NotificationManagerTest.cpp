/*
 * Tests the rules by which the manager accepts notifications and when it hands them to the
 * notification center. Registering checks the id, date and distance to others, moves night times
 * to the day, and keeps the accepted days. The center receives them when the game is minimised and
 * loses them again on return, so the tests minimise the game briefly to see the resulting
 * schedule.
 */
#include "platform/notifications/NotificationManager.h"

#include "platform/PlatformTest.h"
#include "platform/desktop/NotificationCenter.h"

using namespace Engine;
using namespace Modules::Notification;
using Ostrakit::NotificationCenter;
using testing::ElementsAre;

class NotificationManagerTest : public PlatformTest {
protected:
    NotificationManagerTest() {
        // Sets the clock to noon on the first of June 2031 before the manager starts, so the fixed
        // dates in the tests lie in the future.
        Time::SkipWallClock(June(1, 12, 0) - Time::LocalNow());
        manager.Initialize();
    }
    static DateTime June(int day, int hour, int minute) { return DateTime::Of(2031, 6, day, hour, minute, 0, DateTimeKind::Local); }
    bool Register(const char* id, const DateTime& date, int showCount = 1) {
        return manager.RegisterLocalNotification(std::make_shared<NotificationData>(id, "text", date, showCount));
    }
    /// The notifications scheduled while the game is paused.
    std::vector<std::string> ScheduledWhilePaused() {
        Program::SetMinimised(true);
        std::vector<std::string> times;
        for (const auto& each : NotificationCenter::Scheduled())
            times.push_back(fmt::format("{}/{:02}:{:02}", each.fireTime.Day(), each.fireTime.Hour(), each.fireTime.Minute()));
        Program::SetMinimised(false);
        RunFrames(1);
        EXPECT_TRUE(NotificationCenter::Scheduled().empty());
        return times;
    }

    NotificationManager& manager = NotificationManager::Instance();
};

TEST_F(NotificationManagerTest, SchedulesInDaytimeAtLeastAnHourApart) {
    EXPECT_TRUE(Register("night", June(1, 23, 45)));  // moved to the morning
    // "night" moves to 10:45 on the second, exactly an hour earlier, which is still far enough.
    // 12:44 below is 59 minutes after this one and is refused.
    EXPECT_TRUE(Register("an hour later", June(2, 11, 45)));
    ExpectLog("Time between notifications less, then minimal, notification close");
    EXPECT_FALSE(Register("close", June(2, 12, 44)));
    ExpectLog("Notification id already exists, notification night");
    EXPECT_FALSE(Register("night", June(5, 12, 0)));
    ExpectLog("Notification date is to big, notification far");
    EXPECT_FALSE(Register("far", June(1, 12, 0).AddDays(367)));
    EXPECT_FALSE(Register("never", June(5, 12, 0), 0));
    // One of the three days is taken; the other two are scheduled.
    ExpectLog("notification daily");
    EXPECT_TRUE(Register("daily", June(1, 12, 10), 3));

    EXPECT_TRUE(NotificationCenter::Scheduled().empty());
    // The order is that of registration, not of time. "daily" lacks the second of June, where
    // 12:10 is only 25 minutes after 11:45.
    EXPECT_THAT(ScheduledWhilePaused(), ElementsAre("2/10:45", "2/11:45", "1/12:10", "3/12:10"));
    ExpectLog("notification close");
    EXPECT_FALSE(Register("close", June(2, 12, 44)));  // still refused after a pause
    manager.UnregisterLocalNotification("night");
    manager.SetAreNotificationsEnabled(false);
    // Notifications are still registered, but none may be scheduled while they are disabled.
    EXPECT_TRUE(ScheduledWhilePaused().empty());
}

TEST_F(NotificationManagerTest, MovesNightHoursToDaytime) {
    // The input is a time on the third of June; day and toHour are the expected result, and the
    // minutes stay the same.
    struct Case {
        int hour, minute, day, toHour;
    };
    // Daytime runs from 10:00 to 21:59. Earlier times move to 10 on the same day, as 9:30 to
    // 10:30, and times from 22:00 move to 10 on the next day.
    for (const Case& each : {Case{9, 30, 3, 10}, Case{21, 59, 3, 21}, Case{22, 0, 4, 10}, Case{23, 45, 4, 10}, Case{0, 10, 3, 10}})
        EXPECT_EQ(NotificationManager::VerifyDate(June(3, each.hour, each.minute)), June(each.day, each.toHour, each.minute)) << each.hour;
}

TEST_F(NotificationManagerTest, ShowsEachNotificationOnItsAcceptedDays) {
    EXPECT_TRUE(Register("other", June(3, 12, 0)));
    ExpectLog("notification series");
    EXPECT_TRUE(Register("series", June(2, 12, 0), 3));  // without the third of June
    manager.UnregisterLocalNotification("other");
    // The third of June is free again, because the series gave up that day and must not take it
    // back.
    EXPECT_TRUE(Register("new", June(3, 12, 30)));
    // Scheduling again must replace the earlier schedule: 3 notifications, not 6.
    for (int i = 0; i < 2; ++i) manager.ScheduleAllLocalNotifications();
    EXPECT_EQ(NotificationCenter::Scheduled().size(), 3u) << "each only once";
    EXPECT_THAT(ScheduledWhilePaused(), ElementsAre("2/12:00", "4/12:00", "3/12:30"));

    manager.UnregisterLocalNotification("series");
    ExpectLog("notification same");
    // Refused because of "new", half an hour later. The next one takes a day that was freed with
    // the series.
    EXPECT_FALSE(Register("same", June(3, 12, 0)));
    EXPECT_TRUE(Register("free", June(4, 12, 0)));
}

TEST_F(NotificationManagerTest, MovesUtcDatesToLocalDaytime) {
    ::setenv("TZ", "America/New_York", 1);
    ::tzset();
    // The date must become local before the night rule applies: 22:30 moves to 10:30 on the
    // second. Applied to the UTC hour, the rule would give 10:30 UTC, which is 6:30 in New York.
    EXPECT_TRUE(Register("event", DateTime::Of(2031, 6, 2, 2, 30, 0, DateTimeKind::Utc)));  // 22:30 on the first of June
    EXPECT_THAT(ScheduledWhilePaused(), ElementsAre("2/10:30"));
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}
