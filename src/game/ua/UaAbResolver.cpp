/*
 * Combines the A/B test data with the overrides on each call and caches nothing. A forced control
 * mode replaces the configured one, whereas the speeds are multiplied by their override.
 */
#include "game/ua/UaAbResolver.h"

#include "game/base/AbTestData.h"

namespace Mirovane {

ControlMode UaAbResolver::ResolveControlMode() const {
    // Left uninitialised, since it is read only if the call returns true.
    ControlMode controlMode;
    return uaService.Input().TryGetControlMode(controlMode) ? controlMode : GetAbTestData().controlMode;
}
float UaAbResolver::ResolveAutoRotateSpeedDegreesPerSecond() const {
    return GetAbTestData().autoRotateSpeedDegreesPerSecond * uaService.Input().GetAutoRotateSpeedMultiplier();
}
float UaAbResolver::ResolveAutoAttackAngleSpeedDegreesPerSecond() const {
    return GetAbTestData().autoAttackAngleSpeedDegreesPerSecond * uaService.Input().GetAutoAttackAngleSpeedMultiplier();
}

}  // namespace Mirovane
