#pragma once
#include "game/base/Game.h"

// Services of parts of the game that are still closed: they answer that there is nothing to do.

namespace Hc::Services {

class ILocalNotificationsService {
public:
    virtual ~ILocalNotificationsService() = default;
    virtual void Start() = 0;
};
class LocalNotificationServiceImpl final : public Object, public ILocalNotificationsService {
public:
    void Start() override {}
};

}  // namespace Hc::Services
