#include "platform/desktop/NotificationCenter.h"

#include "engine/store/Files.h"
#include "platform/PlatformTest.h"
#include "platform/notifications/MotorNotificationManager.h"

using namespace Engine;
using Modules::Notification::MotorNotificationManager;
using Ostrakit::NotificationCenter;

class NotificationCenterTest : public PlatformTest {
protected:
    static std::string Schedule(double hours) {
        return MotorNotificationManager::ScheduleLocalNotification("x", "Bored?", "Play!", Time::LocalNow().AddSeconds(hours * 3600));
    }
};

TEST_F(NotificationCenterTest, RemindersComeWhenTheyAreDueAndGoWhenTheyAreCancelled) {
    MotorNotificationManager::Initialize();
    Schedule(-1);  // nobody wants yesterday's
    const std::string first = Schedule(1);
    Schedule(2);
    const std::string last = Schedule(3);
    EXPECT_EQ(NotificationCenter::Scheduled().size(), 3u);
    MotorNotificationManager::ClearNotification(last);
    MotorNotificationManager::ClearNotification("none");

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
