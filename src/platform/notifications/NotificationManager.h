#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Object.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Notification {

/// A reminder, shown once a day from its first date on.
struct NotificationData {
    std::string notificationId;
    std::string notificationText;
    Engine::DateTime fireDate;  // local
    int notificationShowCount = 1;
    std::string notificationTitle;  // the game's name when empty
};

/// Plans reminders that bother nobody: by day, an hour apart at least, and only while the game is in the
/// background.
class NotificationManager final : public Engine::Object {
public:
    static NotificationManager& Instance();

    void Initialize();
    bool AreNotificationsEnabled() const { return areNotificationsEnabled; }
    void SetAreNotificationsEnabled(bool value);

    /// False, and a word in the log, when none of its dates is free. Moves a date at night to the morning.
    bool RegisterLocalNotification(const std::shared_ptr<NotificationData>& data);
    void UnregisterLocalNotification(const std::string& notificationId);
    void ClearAllNotifications();
    /// Hands a registered one to the phone; an unknown one is an error.
    void ScheduleLocalNotification(const NotificationData& data);
    void ScheduleAllLocalNotifications();
    const Engine::OrderedMap<std::string, std::vector<std::string>>& RegisteredNotificationsIdentifiers() const {
        return registeredNotificationsIdentifiers;
    }

    static Engine::DateTime VerifyDate(const Engine::DateTime& date);
    bool CanRegisterNotificationIdentifier(const std::string& notificationId) const;
    bool CanRegisterNotificationForDate(const Engine::DateTime& date, const std::string& notificationId) const;

private:
    void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);

    bool areNotificationsEnabled = true;
    std::vector<std::shared_ptr<NotificationData>> registeredNotifications;
    Engine::OrderedMap<std::string, std::vector<std::string>> registeredNotificationsIdentifiers;  // the phone's own
    std::vector<Engine::DateTime> notificationDates;                                               // taken
};

}  // namespace Modules::Notification
