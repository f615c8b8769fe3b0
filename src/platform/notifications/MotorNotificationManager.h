#pragma once
#include "engine/base/DateTime.h"

namespace Modules::Notification {

/// Notifications shown while the game is in the background. Can be used on the main thread, and by handlers
/// of KxApplicationStateRegister.
///
///     const std::string id = MotorNotificationManager::ScheduleLocalNotification("", "Bored?", "Let's play!", tomorrow);
class MotorNotificationManager {
public:
    static void Initialize();
    /// Returns the phone's id of the notification, for ClearNotification. `notificationId` isn't used. Nothing is
    /// shown if the time has already passed.
    static std::string ScheduleLocalNotification(const std::string& notificationId, const std::string& title, const std::string& text,
                                                 const Engine::DateTime& fireDate);
    /// Removes both scheduled and visible ones.
    static void ClearAllNotifications();
    static void ClearNotification(const std::string& identifier);
    static void SendAuthorizationRequest() {}
};

}  // namespace Modules::Notification
