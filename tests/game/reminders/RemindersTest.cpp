#include "engine/base/Text.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "game/BootedGameTest.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/PrefsService.h"
#include "game/reminders/LocalNotificationsService.h"
#include "platform/desktop/NotificationCenter.h"

using namespace Engine;
using Hc::Services::LocalNotificationServiceImpl;
using Ostrakit::NotificationCenter;
using testing::ElementsAre;

/// Sends the game to the background at a given time.
class RemindersTest : public BootedGameTest {
protected:
    /// Returns the times of all reminders, each with a letter: n for new players, w for the wheel, d for daily ones.
    std::vector<std::string> Minimise(int level, const DateTime& firstLaunch, const DateTime& now) {
        SetLevel(level);
        Hc::Services::ServicesHub::Instance().PrefsService().SetLong("first_launch_timestamp", firstLaunch.ToBinary());
        Time::SkipWallClock(now - Time::LocalNow());
        Program::SetMinimised(true);
        std::vector<std::string> times;
        for (const auto& each : NotificationCenter::Scheduled()) {
            const char type = each.title == "New stuff in Roulette!" ? 'w' : each.fireTime.Minute() != 0 ? 'n' : 'd';
            times.push_back(fmt::format("{}{}/{:02}:{:02}", type, each.fireTime.Day(), each.fireTime.Hour(), each.fireTime.Minute()));
        }
        std::sort(times.begin(), times.end(), [](const auto& a, const auto& b) {
            return *ParseInt(a.substr(1, a.find('/') - 1)) < *ParseInt(b.substr(1, b.find('/') - 1));
        });
        Program::SetMinimised(false);
        RunFrames(1);
        EXPECT_TRUE(NotificationCenter::Scheduled().empty()) << "reminders are cancelled when the game returns";
        return times;
    }
    static DateTime June(int day, int hour, int minute) { return DateTime::Of(2031, 6, day, hour, minute, 0, DateTimeKind::Local); }
};

TEST_F(RemindersTest, SchedulesOneReminderPerDay) {
    Boot();
    EXPECT_THAT(Minimise(2, June(1, 9, 0), June(10, 15, 30)), ElementsAre("n10/16:30", "d11/10:00", "d12/10:00", "d13/10:00", "d14/10:00",
                                                                          "d15/10:00", "d16/10:00", "d17/10:00", "d18/10:00"));
    // An hour later is at night, so this reminder moves to the next morning and replaces that day's.
    EXPECT_THAT(Minimise(2, June(1, 9, 0), June(11, 22, 10)),
                ElementsAre("d12/10:00", "d13/10:00", "d14/10:00", "d15/10:00", "d16/10:00", "d17/10:00", "d18/10:00", "d19/10:00"));
    // This morning's time has already passed.
    EXPECT_EQ(Minimise(5, June(1, 9, 0), June(12, 15, 30)).front(), "d13/10:00");
    // New players get their first daily reminder after at least 24 hours.
    EXPECT_EQ(Minimise(5, June(13, 15, 0), June(13, 18, 0)).front(), "d15/10:00");
    EXPECT_EQ(Minimise(5, June(14, 9, 30), June(14, 18, 0)).front(), "d15/10:00");
    EXPECT_EQ(Minimise(5, June(14, 18, 0).AddDays(3650), June(14, 18, 0)).front(), "d16/10:00");  // the clock was years ahead
    // The next free spin is due twelve hours after the last one.
    const std::vector<std::string> wheel = Minimise(9, June(1, 9, 0), June(16, 12, 5));
    EXPECT_EQ(std::count_if(wheel.begin(), wheel.end(), [](const std::string& each) { return each[0] == 'w'; }), 1);
}

TEST_F(RemindersTest, AnnouncesFreeSpinOnTimeIfClocksChange) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    Boot();
    const DateTime evening = DateTime::Of(2031, 3, 29, 23, 5, 0, DateTimeKind::Local);  // an hour is skipped that night
    const std::vector<std::string> times = Minimise(9, June(1, 9, 0).AddDays(-365), evening);
    EXPECT_THAT(times, testing::Contains("w30/12:05"));
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST_F(RemindersTest, SchedulesNothingAfterPersonalDataWasDeleted) {
    Boot();
    Modules::General::Services::PrivacyManager()->SetWasPersonalDataDeleted(true);
    EXPECT_TRUE(Minimise(2, June(1, 9, 0), June(10, 15, 30)).empty());
}

TEST_F(RemindersTest, MovesNightHoursToNextMorning) {
    struct Case {
        int hour, minute, day, clampedHour, clampedMinute;
    };
    for (const Case& each : {Case{9, 59, 3, 10, 0}, Case{10, 0, 3, 10, 0}, Case{22, 59, 3, 22, 59}, Case{23, 0, 4, 10, 0}}) {
        const DateTime clamped = LocalNotificationServiceImpl::GetDayClampedDateTime(June(3, each.hour, each.minute));
        EXPECT_EQ(clamped, June(each.day, each.clampedHour, each.clampedMinute)) << each.hour << ":" << each.minute;
    }
}

TEST_F(RemindersTest, MentionsNumberOfMissingKeys) {
    Boot();
    const auto titles = [] {
        std::string all;
        for (const auto& def : Hc::Services::LocalNotificationDefs::GenerateDaily(Hub().CurrencyService())) all += def.Title + "|";
        return all;
    };
    EXPECT_THAT(titles(), testing::HasSubstr("Collect 3 keys!"));
    Hub().CurrencyService().EarnKeys(2);
    EXPECT_THAT(titles(), testing::HasSubstr("Collect 1 keys!"));
    Hub().CurrencyService().EarnKeys(1);
    EXPECT_THAT(titles(), testing::Not(testing::HasSubstr("Collect")));
}
