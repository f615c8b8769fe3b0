/*
 * Places points on a boss's aim rings and checks that a radius table is complete, leaving
 * AimZone::None out.
 */
#include "game/boss/BossTargetAimZones.h"

namespace Mirovane {

Vector3 BossTargetAimZones::GetPoint(AimZone zone, float angleDeg) const {
    const float angle = Radians(angleDeg);
    // The anchor's transform applies to the ring: angle 90 with radius 2 gives the local point (0,
    // 2, 0).
    return centerAnchor->TransformPoint(Vector3(std::cos(angle), std::sin(angle), 0) * radiuses.at(zone));
}

bool BossTargetAimZones::AreRadiusesValid(const OrderedMap<AimZone, float>& radiuses) {
    return std::ranges::all_of(EnumValues<AimZone>(), [&](AimZone zone) { return zone == AimZone::None || radiuses.Find(zone); });
}

}  // namespace Mirovane
