/*
 * Holds the channel's fixed texts and the adjustable icon names for MotorNotificationManager.
 */
#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::Notification {

class MotorNotificationSettings final : public Modules::General::ScriptableSingleton<MotorNotificationSettings> {
public:
    // Registering the channel and sending both use this id, so the two can't drift apart.
    static constexpr const char *NotificationChannelId = "default_channel", *NotificationChannelName = "Application Notifications",
                                *NotificationChannelDescription = "All application android notifications";

    std::string smallIconName = "app_icon_small";
    std::string largeIconName = "app_icon_large";
    bool showInForeground = true;

    REFLECT(MotorNotificationSettings, Engine::Asset, smallIconName, largeIconName, showInForeground)
};

}  // namespace Modules::Notification
