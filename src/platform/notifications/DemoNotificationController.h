#pragma once
#include "engine/ui/Button.h"

namespace Modules::Notification {

/// Demonstrates notifications with four buttons that send and clear them. They appear while the window is minimised:
/// ./play --scene Notifications
class DemoNotificationController final : public Engine::Component {
protected:
    void OnStart() override;
    void OnEnable() override;

private:
    void SendMinuteNotificationButton_OnClick();
    void SendHourNotificationButton_OnClick();
    void SendRepeatableMinuteNotificationButton_OnClick();
    void ClearNotificationsButton_OnClick();

    Engine::Ref<Engine::Button> sendMinuteNotificationButton, sendHourNotificationButton, sendRepeatableMinuteNotificationButton,
        clearNotificationsButton;

    REFLECT(DemoNotificationController, Engine::Component, sendMinuteNotificationButton, sendHourNotificationButton,
            sendRepeatableMinuteNotificationButton, clearNotificationsButton)
};

}  // namespace Modules::Notification
