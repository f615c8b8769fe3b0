/*
 * Describes a notification and its look for the Java bridge. A caller fills NotificationData
 * directly or through the builder, then hands it to KxNotificationManager, which adds the look
 * from KxNotificationSettings.
 */
#pragma once
#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "framework/singletons/ScriptableSingleton.h"

// The older interface to the phone's notifications.

namespace Modules::Notification::Obsolete {

// The look common to all notifications. It is read in Init, not at each scheduling.
class KxNotificationSettings final : public Modules::General::ScriptableSingleton<KxNotificationSettings> {
public:
    std::string notificationIconTexture, viewIconTexture, viewBackgroundTexture;  // texture names, or empty
    Engine::Color titleColor{0, 0, 0, 1}, descriptionColor{0, 0, 0, 1};

    REFLECT(KxNotificationSettings, Engine::Asset, notificationIconTexture, viewIconTexture, viewBackgroundTexture, titleColor,
            descriptionColor)
};

// Optional fields tell a missing value from an empty one. The order of the fields matters, since
// the short overload of ScheduleLocalNotification fills them by position.
struct NotificationData {
    std::optional<std::string> Key, Id, Title;
    std::string Description;
    Engine::DateTime FireDate;
    int DaysRepeat = 1;
    std::optional<std::string> CustomViewFactoryClassName;
};

/// Builds a notification; throws an error naming the field if a required one is missing.
class NotificationDataBuilder {
public:
    // Each setter stores its value and returns the builder for chaining.
    // SetKey("a").SetId("b").Build() throws for Title.
    NotificationDataBuilder& SetKey(std::string value) { return data.Key = std::move(value), *this; }
    NotificationDataBuilder& SetId(std::string value) { return data.Id = std::move(value), *this; }
    NotificationDataBuilder& SetTitle(std::string value) { return data.Title = std::move(value), *this; }
    NotificationDataBuilder& SetDescription(std::string value) { return data.Description = std::move(value), *this; }
    NotificationDataBuilder& SetFireDate(const Engine::DateTime& value) { return data.FireDate = value, *this; }
    NotificationDataBuilder& SetDaysRepeat(int value) { return data.DaysRepeat = value, *this; }
    NotificationDataBuilder& SetCustomViewFactoryClassName(std::string value) {
        return data.CustomViewFactoryClassName = std::move(value), *this;
    }
    // Returns a copy, so the builder can be changed and used again.
    NotificationData Build() const;

private:
    NotificationData data;
};

class KxNotificationManager {
public:
    static void Init();
    static void ScheduleLocalNotification(const NotificationData& data);
    static void ScheduleLocalNotification(const std::string& notificationKey, const std::string& notificationId, const std::string& title,
                                          const std::string& description, const Engine::DateTime& fireDate, int daysRepeat) {
        // Key, id and title are set even if they are empty strings. The last braces leave the
        // custom view factory unset.
        ScheduleLocalNotification({notificationKey, notificationId, title, description, fireDate, daysRepeat, {}});
    }
    static void CancelAllLocalNotification(const std::string& notificationKey);
};

}  // namespace Modules::Notification::Obsolete
