/*
 * Sends notifications through the desktop's NotificationCenter, on a single channel that
 * Initialize registers. Icons come from the settings at the time of each call.
 */
#include "platform/notifications/MotorNotificationManager.h"

#include "engine/base/Text.h"
#include "platform/desktop/NotificationCenter.h"
#include "platform/notifications/MotorNotificationSettings.h"

namespace Modules::Notification {

using Ostrakit::NotificationCenter;
using Settings = MotorNotificationSettings;

void MotorNotificationManager::Initialize() {
    Settings::Instance();
    NotificationCenter::RegisterChannel(
        {Settings::NotificationChannelId, Settings::NotificationChannelName, Settings::NotificationChannelDescription});
}

std::string MotorNotificationManager::ScheduleLocalNotification(const std::string& /*notificationId*/, const std::string& title,
                                                                const std::string& text, const Engine::DateTime& fireDate) {
    const Settings& settings = Settings::Instance();
    // The centre's number becomes the returned text, and ClearNotification turns it back: "17"
    // cancels 17. The caller must keep this text, as its own notificationId isn't passed on.
    return std::to_string(NotificationCenter::Send(
        {0, Settings::NotificationChannelId, title, text, settings.smallIconName, settings.largeIconName, fireDate}));
}

void MotorNotificationManager::ClearAllNotifications() { NotificationCenter::CancelAll(); }
void MotorNotificationManager::ClearNotification(const std::string& identifier) {
    // Text that isn't a number is treated as id 0.
    NotificationCenter::Cancel(Engine::ParseInt(identifier).value_or(0));
}

}  // namespace Modules::Notification
