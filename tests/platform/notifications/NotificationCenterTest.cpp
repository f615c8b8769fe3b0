#include "platform/desktop/NotificationCenter.h"

#include <thread>

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/store/Files.h"
#include "platform/PlatformTest.h"
#include "platform/desktop/PluginThread.h"
#include "platform/notifications/KxNotificationManager.h"
#include "platform/notifications/MotorNotificationManager.h"

using namespace Engine;
using Modules::Notification::MotorNotificationManager;
using Ostrakit::NotificationCenter;

class NotificationCenterTest : public PlatformTest {
protected:
    // Schedules relative to the current local time and returns the id. Negative hours give a time
    // in the past.
    static std::string Schedule(double hours) {
        return MotorNotificationManager::ScheduleLocalNotification("x", "Bored?", "Play!", Time::LocalNow().AddSeconds(hours * 3600));
    }
};

TEST_F(NotificationCenterTest, ShowsNotificationsWhenDueUnlessCancelled) {
    MotorNotificationManager::Initialize();
    Schedule(-1);  // ignored: in the past
    const std::string first = Schedule(1);
    Schedule(2);
    const std::string last = Schedule(3);
    EXPECT_EQ(NotificationCenter::Scheduled().size(), 3u);
    MotorNotificationManager::ClearNotification(last);
    // An id that isn't a number must be ignored.
    MotorNotificationManager::ClearNotification("none");

    // 3700 seconds is just past the first notification's hour and well before the second's, so
    // exactly one becomes due.
    Time::SkipWallClock(TimeSpan::FromSeconds(3700));
    NotificationCenter::ShowDue();
    ASSERT_EQ(NotificationCenter::Shown().size(), 1u);
    EXPECT_EQ(std::to_string(NotificationCenter::Shown()[0].id), first);
    EXPECT_EQ(NotificationCenter::Scheduled().size(), 1u);

    RunFrames(1);
    const auto text = Files::ReadText(Program::DataFolder() / "notifications.json");
    ASSERT_TRUE(text);
    EXPECT_THAT(*text, testing::HasSubstr("Bored?"));
    MotorNotificationManager::ClearAllNotifications();
    EXPECT_TRUE(NotificationCenter::Scheduled().empty() && NotificationCenter::Shown().empty());
}

TEST_F(NotificationCenterTest, OlderInterfaceRepeatsAndCancelsByKey) {
    using Modules::Notification::Obsolete::KxNotificationManager;
    const DateTime date = DateTime::Of(2099, 1, 31, 18, 5, 9, DateTimeKind::Local);
    KxNotificationManager::ScheduleLocalNotification("daily", "x", "Bored?", "Play!", date, 2);
    ASSERT_EQ(NotificationCenter::Scheduled().size(), 2u);
    EXPECT_EQ(NotificationCenter::Scheduled()[0].fireTime, date);
    // The repeat falls on the first of February, so this also covers the change of month.
    EXPECT_EQ(NotificationCenter::Scheduled()[1].fireTime, date.AddDays(1));
    KxNotificationManager::CancelAllLocalNotification("daily");
    EXPECT_TRUE(NotificationCenter::Scheduled().empty());
}

TEST_F(NotificationCenterTest, LeavesOutOutdatedNotificationsAfterSleep) {
    for (int day = 1; day <= 9; ++day) Schedule(24 * day);
    // After four days and an hour, the first four of the nine notifications are due. One of them
    // is shown, the others are dropped, and five remain scheduled.
    Time::SkipWallClock(TimeSpan::FromSeconds(4 * 86400 + 3600));
    NotificationCenter::ShowDue();
    EXPECT_EQ(NotificationCenter::Shown().size(), 1u);
    EXPECT_EQ(NotificationCenter::Scheduled().size(), 5u);
}

TEST_F(NotificationCenterTest, AcceptsTimesInUtc) {
    ::setenv("TZ", "America/New_York", 1);
    ::tzset();
    // New York is 4 or 5 hours behind UTC. If the UTC time were read as local time, the
    // notification would come that much later and be missing after the hour skipped below.
    MotorNotificationManager::ScheduleLocalNotification("x", "Event", "", Time::UtcNow().AddSeconds(3600));
    NotificationCenter::ShowDue();
    EXPECT_TRUE(NotificationCenter::Shown().empty());
    Time::SkipWallClock(TimeSpan::FromSeconds(3600));
    NotificationCenter::ShowDue();
    EXPECT_EQ(NotificationCenter::Shown().size(), 1u);
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST_F(NotificationCenterTest, ShowsNotificationsOfEarlierRuns) {
    Schedule(24);
    Program::Quit();  // at once, in the same frame
    const DateTime nextDay = Time::UtcNow().AddDays(1);
    // Drops what the program holds in memory, so the notification can only come back from what was
    // saved on quitting.
    Statics::ResetAll();
    Time::Drive(nextDay);
    MotorNotificationManager::Initialize();
    // Nothing here calls ShowDue, so the center has to notice the due notification by itself
    // within these 21 seconds.
    Run(21, 0.5);
    EXPECT_EQ(NotificationCenter::Shown().size(), 1u);
}

TEST_F(NotificationCenterTest, NeverReusesIdsOfEarlierRuns) {
    const std::string id = Schedule(1);
    MotorNotificationManager::ClearAllNotifications();
    const DateTime nextDay = Time::UtcNow().AddDays(1);
    Statics::ResetAll();
    Time::Drive(nextDay);
    // Neither clearing the notifications nor restarting may make the numbering start again.
    EXPECT_NE(Schedule(1), id);
}

TEST_F(NotificationCenterTest, DoesNotWaitForUnresponsiveDesktop) {
    // The tool hangs until the file "proceed" exists.
    const std::filesystem::path folder = Folder();
    // The arguments are written to "new" and then renamed, so "arguments" is never seen half
    // written. The loop gives up after about 5 seconds, which means that a caller that waited for
    // the tool would find "ended" afterwards.
    Files::WriteText(folder / "notify-send", fmt::format("#!/bin/sh\ncd '{}'\nprintf '%s\\n' \"$@\" > new\nmv new arguments\n"
                                                         "for i in $(seq 500); do [ -e proceed ] || sleep 0.01; done\ntouch ended\n",
                                                         folder.string()));
    std::filesystem::permissions(folder / "notify-send", std::filesystem::perms::owner_all);
    // Copied into a string, because changing the variable may invalidate the pointer from getenv.
    // The folder goes first in the path so that its tool is found before an installed one.
    const std::string path = std::getenv("PATH");
    ::setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    Time::Reset();
    // Two hours back plus the one hour of Schedule makes the notification an hour overdue by the
    // real clock.
    Time::Drive(Time::UtcNow().AddSeconds(-2 * 3600));
    Schedule(1);
    Time::Reset();  // back to the real clock, by which the notification is due

    Ostrakit::PluginThread::RunAndWait(&NotificationCenter::ShowDue);  // the game waits for this when it is resumed
    EXPECT_FALSE(std::filesystem::exists(folder / "ended"));
    Files::WriteText(folder / "proceed", "");
    // Waits up to about 10 seconds, longer than the tool's own limit.
    for (int i = 0; i < 2000 && !std::filesystem::exists(folder / "ended"); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    ASSERT_TRUE(std::filesystem::exists(folder / "ended"));
    ::setenv("PATH", path.c_str(), 1);
    const std::vector<std::string> arguments = Split(Files::ReadText(folder / "arguments").value(), '\n');
    EXPECT_THAT(arguments, testing::IsSupersetOf({"Bored?", "Play!"}));
    const auto icon = std::find_if(arguments.begin(), arguments.end(), [](const std::string& each) { return each.starts_with("--icon="); });
    ASSERT_NE(icon, arguments.end());
    // "--icon=" has 7 characters; the rest is the path of a file that must exist.
    EXPECT_TRUE(std::filesystem::exists(icon->substr(7)));
}
