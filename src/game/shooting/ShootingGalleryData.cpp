/*
 * Works out the cannon's speed and the aim zone for a given power.
 */
#include "game/shooting/ShootingGalleryData.h"

#include <limits>

#include "game/base/AbTestData.h"

namespace Mirovane::Data {

float ShootingGalleryData::CannonShootVelocity() const { return cannonShootVelocity * GetAbTestData().cannonShotSpeedMultiplier; }

AimZone ShootingGalleryData::GetAimZoneByPower(float power) const {
    AimZone best = AimZone::Yellow3;
    float bestThreshold = std::numeric_limits<float>::lowest();
    for (const auto& [zone, threshold] : aimZonesToAngleProgress) {
        // With thresholds 0, 0.5 and 0.8, a power of 0.6 gives the zone at 0.5. Below all
        // thresholds it is Yellow3.
        if (threshold <= bestThreshold || threshold > power) continue;
        best = zone;
        bestThreshold = threshold;
    }
    return best;
}

}  // namespace Mirovane::Data
