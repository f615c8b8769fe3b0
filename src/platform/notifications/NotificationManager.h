#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Object.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Notification {

/// A notification repeated daily from its first date on.
struct NotificationData {
    std::string notificationId;
    std::string notificationText;
    Engine::DateTime fireDate;  // registering converts UTC to local time
    int notificationShowCount = 1;
    std::string notificationTitle;  // defaults to the game's name
};

/// Schedules notifications so that they don't annoy players: only during the day, at least an hour apart, and only
/// while the game is in the background.
class NotificationManager final : public Engine::Object {
public:
    static NotificationManager& Instance();

    void Initialize();
    bool AreNotificationsEnabled() const { return areNotificationsEnabled; }
    void SetAreNotificationsEnabled(bool value);

    /// Dates at night are moved to the next morning. Returns false if the id is taken or if none of the dates can be used.
    bool RegisterLocalNotification(const std::shared_ptr<NotificationData>& data);
    void UnregisterLocalNotification(const std::string& notificationId);
    void ClearAllNotifications();
    /// Passes a registered notification to the phone, for each of its dates. Throws if it isn't registered.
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
    Engine::OrderedMap<std::string, std::vector<std::string>> registeredNotificationsIdentifiers;  // ids assigned by the phone
    std::vector<std::pair<std::string, Engine::DateTime>> notificationDates;                       // accepted dates, by notification id
};

}  // namespace Modules::Notification
