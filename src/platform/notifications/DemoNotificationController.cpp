/*
 * Turns button clicks into test notifications. OnStart prepares the scheduler and the notification
 * manager, OnEnable connects the buttons, and each handler goes to the shared NotificationManager,
 * so the demo keeps no state of its own.
 */
#include "platform/notifications/DemoNotificationController.h"

#include "engine/base/Time.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/notifications/NotificationManager.h"

namespace Modules::Notification {

using Self = DemoNotificationController;

// The time is counted from the click, in local time: 60 minutes become 3600 seconds from now. Each
// button has its own fixed id.
static void Register(const char* id, double minutes, int showCount) {
    NotificationManager::Instance().RegisterLocalNotification(
        std::make_shared<NotificationData>(id, "Test notification text", Engine::Time::LocalNow().AddSeconds(minutes * 60), showCount));
}

void Self::OnStart() {
    General::Scheduler::Instance();  // usually created by the game
    NotificationManager::Instance().Initialize();
}

void Self::OnEnable() {
    Listen(sendMinuteNotificationButton->Click, &Self::SendMinuteNotificationButton_OnClick);
    Listen(sendHourNotificationButton->Click, &Self::SendHourNotificationButton_OnClick);
    Listen(sendRepeatableMinuteNotificationButton->Click, &Self::SendRepeatableMinuteNotificationButton_OnClick);
    Listen(clearNotificationsButton->Click, &Self::ClearNotificationsButton_OnClick);
}

void Self::SendMinuteNotificationButton_OnClick() { Register("testId0", 1, 1); }
void Self::SendHourNotificationButton_OnClick() { Register("testId1", 60, 1); }
// Differs from the single minute notification in its id and in a show count of 7.
void Self::SendRepeatableMinuteNotificationButton_OnClick() { Register("testId2", 1, 7); }
void Self::ClearNotificationsButton_OnClick() { NotificationManager::Instance().ClearAllNotifications(); }

}  // namespace Modules::Notification
