#pragma once
#include "engine/base/DateTime.h"

namespace Modules::Notification {

/// Notifications shown while the game isn't running. Can be used on the main thread and while the game goes to the background.
///
///     const std::string id = MotorNotificationManager::ScheduleLocalNotification("", "Bored?", "Let's play!", tomorrow);
class MotorNotificationManager {
public:
    static void Initialize();
    /// The id passed in is the caller's; the one returned is the phone's. Nothing is shown if the time has passed.
    static std::string ScheduleLocalNotification(const std::string& notificationId, const std::string& title, const std::string& text,
                                                 const Engine::DateTime& fireDate);
    /// Both pending and visible ones.
    static void ClearAllNotifications();
    static void ClearNotification(const std::string& identifier);
    static void SendAuthorizationRequest() {}
};

}  // namespace Modules::Notification
