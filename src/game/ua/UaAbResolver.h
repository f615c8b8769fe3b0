#pragma once
#include "game/ua/IUaService.h"

namespace Mirovane {

/// The effective control mode and speeds: remote configuration with the overrides applied.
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
