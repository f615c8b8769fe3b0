#pragma once
#include "game/ua/IUaService.h"

namespace Mirovane {

/// Control mode and speeds as they hold now: the overrides, else the remote configuration.
class UaAbResolver {
public:
    explicit UaAbResolver(IUaService& uaService) : uaService(uaService) {}
    ControlMode ResolveControlMode() const;
    float ResolveAutoRotateSpeedDegreesPerSecond() const;
    float ResolveAutoAttackAngleSpeedDegreesPerSecond() const;

private:
    IUaService& uaService;
};

}  // namespace Mirovane
