#pragma once
#include "engine/base/DateTime.h"

namespace Modules::Notification {

/// Reminders that the phone shows while nobody plays. Safe on the main thread and on the way to the background.
///
///     const std::string id = MotorNotificationManager::ScheduleLocalNotification("", "Bored?", "Let's play!", tomorrow);
class MotorNotificationManager {
public:
    static void Initialize();
    /// The id is the caller's own; the one that comes back belongs to the phone. A time that is past shows nothing.
    static std::string ScheduleLocalNotification(const std::string& notificationId, const std::string& title, const std::string& text,
                                                 const Engine::DateTime& fireDate);
    /// Those that wait, and those that are shown.
    static void ClearAllNotifications();
    static void ClearNotification(const std::string& identifier);
    static void SendAuthorizationRequest() {}
};

}  // namespace Modules::Notification
