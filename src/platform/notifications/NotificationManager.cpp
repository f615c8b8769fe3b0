/*
 * Keeps a list of local notifications and hands them to the phone only while the game is in the
 * background. Registering moves a date into daytime, checks it against the dates already taken,
 * and stores the result here without contacting the phone. When the background event arrives, the
 * stored dates are scheduled and the ids returned by the phone are kept, so that they can be
 * cleared later. Three collections share the notification id as their key and have to be changed
 * together: the data, the accepted dates and the phone's ids. Initialize has to run before
 * anything is registered, because it may empty all three.
 */
#include "platform/notifications/NotificationManager.h"

#include <algorithm>

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "framework/log/CustomDebug.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/activity/KxApplicationStateRegister.h"
#include "platform/notifications/MotorNotificationManager.h"

namespace Modules::Notification {

using namespace Engine;
using Modules::General::CustomDebug;
using Modules::General::CustomPrefStore;
using Modules::General::KxApplicationStateRegister;

static constexpr const char* AreNotificationsEnabledKey = "are_notifications_enabled";
static constexpr int MinNotificationHour = 10, MaxNotificationHour = 22, HoursInDay = 24;
static constexpr int MinHoursBetweenNotifications = 1;

static std::unique_ptr<NotificationManager>& TheManager() {
    static auto* manager = new std::unique_ptr<NotificationManager>();
    return *manager;
}
// After this reset, the next call of Instance creates a manager with empty lists, which hears of
// background changes only once Initialize has been called on it.
static const Statics::Reset reset{[] { TheManager() = nullptr; }};

NotificationManager& NotificationManager::Instance() {
    if (!TheManager()) TheManager() = std::make_unique<NotificationManager>();
    return *TheManager();
}

void NotificationManager::Initialize() {
    // Subscribed before the early return, so the handler runs even if notifications are disabled.
    // It then only clears what the phone holds.
    KxApplicationStateRegister::OnApplicationEnteredBackground().Add(
        this, &NotificationManager::KxApplicationStateRegister_OnApplicationEnteredBackground);
    areNotificationsEnabled = CustomPrefStore::GetBool(AreNotificationsEnabledKey, true);
    if (!areNotificationsEnabled) return;
    MotorNotificationManager::Initialize();
    ClearAllNotifications();
}

void NotificationManager::SetAreNotificationsEnabled(bool value) {
    // The preference is written only on a change. The phone's schedule is left alone, and the new
    // value counts the next time the game enters the background.
    if (std::exchange(areNotificationsEnabled, value) != value) CustomPrefStore::SetBool(AreNotificationsEnabledKey, value);
}

// ---- dates

DateTime NotificationManager::VerifyDate(const DateTime& date) {
    // Whole hours are added, so the minutes survive: 07:45 becomes 10:45 the same day, and 23:20
    // gets 24 + 10 - 23 = 11 hours and becomes 10:20 the next day. 21:59 stays as it is.
    const int hour = date.Hour();
    if (hour < MinNotificationHour) return date.AddSeconds((MinNotificationHour - hour) * 3600.0);
    return hour < MaxNotificationHour ? date : date.AddSeconds((HoursInDay + MinNotificationHour - hour) * 3600.0);
}

static bool LogRefusal(const char* reason, const std::string& notificationId) {
    CustomDebug::LogError(reason + std::string(", notification ") + notificationId + " won't be set!");
    return false;
}

bool NotificationManager::CanRegisterNotificationIdentifier(const std::string& notificationId) const {
    return !registeredNotificationsIdentifiers.Contains(notificationId) || LogRefusal("Notification id already exists", notificationId);
}

bool NotificationManager::CanRegisterNotificationForDate(const DateTime& date, const std::string& notificationId) const {
    const DateTime now = Time::LocalNow();
    // The limit is this moment one year ahead. In February the day is capped at 28, because 29
    // February doesn't exist in the following year.
    const DateTime latest =
        DateTime::Of(now.Year() + 1, now.Month(), std::min(now.Day(), now.Month() == 2 ? 28 : 31), 0, 0, 0, now.kind) + now.TimeOfDay();
    if (date >= latest) return LogRefusal("Notification date is to big", notificationId);
    // Dates exactly one hour apart are accepted, 59 minutes are not. Dates of the same
    // notification are compared too, but they lie a day apart.
    for (const auto& [id, taken] : notificationDates)
        if (std::abs((date - taken).TotalHours()) < MinHoursBetweenNotifications)
            return LogRefusal("Time between notifications less, then minimal", notificationId);
    return true;
}

// ---- registration

bool NotificationManager::RegisterLocalNotification(const std::shared_ptr<NotificationData>& data) {
    const DateTime& date = data->fireDate;
    // The caller's object is changed even if registration is refused below. Conversion to local
    // time comes first, since the daytime hours are meant in local time.
    data->fireDate = VerifyDate(date.kind == DateTimeKind::Utc ? date.ToLocal() : date);
    if (!CanRegisterNotificationIdentifier(data->notificationId)) return false;
    bool isAccepted = false;
    for (int day = 0; day < data->notificationShowCount; ++day) {
        const DateTime date = data->fireDate.AddDays(day);
        // A refused day doesn't end the loop. With three days from 10:30 and another notification
        // at 11:00 on the first day, the second and third are still accepted. A show count of zero
        // accepts none.
        if (!CanRegisterNotificationForDate(date, data->notificationId)) continue;
        notificationDates.emplace_back(data->notificationId, date);
        isAccepted = true;
    }
    if (!isAccepted) return false;
    // The empty list marks the id as taken. ScheduleLocalNotification fills it with the phone's
    // ids.
    registeredNotificationsIdentifiers[data->notificationId] = {};
    registeredNotifications.push_back(data);
    return true;
}

void NotificationManager::UnregisterLocalNotification(const std::string& notificationId) {
    if (const auto* identifiers = registeredNotificationsIdentifiers.Find(notificationId)) {
        // The phone's ids are known only from this entry, so they are cleared before it is
        // removed.
        for (const std::string& identifier : *identifiers) MotorNotificationManager::ClearNotification(identifier);
        registeredNotificationsIdentifiers.Remove(notificationId);
    }
    std::erase_if(registeredNotifications, [&](const auto& data) { return data->notificationId == notificationId; });
    std::erase_if(notificationDates, [&](const auto& taken) { return taken.first == notificationId; });
}

void NotificationManager::ClearAllNotifications() {
    notificationDates.clear();
    registeredNotifications.clear();
    registeredNotificationsIdentifiers.clear();
    MotorNotificationManager::ClearAllNotifications();
}

void NotificationManager::ScheduleLocalNotification(const NotificationData& data) {
    std::vector<std::string>& identifiers = registeredNotificationsIdentifiers.at(data.notificationId);
    // Emptying the list while clearing the old ids lets a notification be scheduled repeatedly
    // without leaving duplicates on the phone.
    for (const std::string& identifier : std::exchange(identifiers, {})) MotorNotificationManager::ClearNotification(identifier);
    const std::string& title = data.notificationTitle.empty() ? Program::ProductName() : data.notificationTitle;
    for (const auto& [id, date] : notificationDates)
        if (id == data.notificationId)
            identifiers.push_back(MotorNotificationManager::ScheduleLocalNotification(id, title, data.notificationText, date));
}

void NotificationManager::ScheduleAllLocalNotifications() {
    for (const auto& data : registeredNotifications) ScheduleLocalNotification(*data);
}

void NotificationManager::KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground) {
    // Clears the phone but keeps the registrations, so they can be scheduled again each time the
    // game goes to the background.
    MotorNotificationManager::ClearAllNotifications();
    if (isEnteredBackground && areNotificationsEnabled) ScheduleAllLocalNotifications();
}

}  // namespace Modules::Notification
