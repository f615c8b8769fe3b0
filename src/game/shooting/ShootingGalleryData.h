/*
 * Holds the tuning values for shots, aim zones and target spacing, which are set through
 * reflection and read through getters. Two tables are keyed by aim zone: one finds the zone for a
 * power, the other gives that zone's share of the reward.
 */
#pragma once
#include "engine/base/Color.h"
#include "engine/resources/Asset.h"
#include "game/base/LevelTypes.h"

namespace Mirovane::Data {

/// How shots fly, and the effect of each aim zone.
class ShootingGalleryData final : public Asset {
public:
    /// Includes the current remote multiplier.
    float CannonShootVelocity() const;
    float MortarMaxShootVelocity() const { return mortarMaxShootVelocity; }
    const std::vector<Color>& AngleBarColors() const { return angleBarColors; }
    float ShotShakeDuration() const { return shotShakeDuration; }
    float ShotShakeAttackAngleLimit() const { return shotShakeAttackAngleLimit; }
    int ShotShakeVibrato() const { return shotShakeVibrato; }
    float DistanceBetweenTargetsVisual() const { return distanceBetweenTargetsVisual; }
    float DistanceBetweenTargets() const { return distanceBetweenTargets; }
    float BossTargetDistance() const { return bossTargetDistance; }

    /// The zone with the largest threshold not above the power.
    AimZone GetAimZoneByPower(float power) const;
    /// Factor for the shot's score, from 0 to 1.
    float GetTicketsRewardProgress(AimZone zone) const { return Clamp01(aimZonesToTicketsRewardProgress.at(zone)); }

private:
    // The speed before the multiplier, which CannonShootVelocity() applies.
    float cannonShootVelocity = 0;
    // Read when a mortar shot wakes, so a change only affects shots created later.
    float mortarMaxShootVelocity = 0;
    // The lowest power for each zone, which then reaches up to the next larger threshold. The
    // order of the entries doesn't matter for different thresholds, since the lookup goes through
    // all of them.
    OrderedMap<AimZone, float> aimZonesToAngleProgress;
    // Needs an entry for each zone that is looked up, as there is no default. Values are clamped
    // on reading, so 1.2 counts as 1.
    OrderedMap<AimZone, float> aimZonesToTicketsRewardProgress;
    std::vector<Color> angleBarColors;
    float shotShakeDuration = 0;
    float shotShakeAttackAngleLimit = 0;
    int shotShakeVibrato = 0;
    float distanceBetweenTargetsVisual = 0;
    float distanceBetweenTargets = 0;
    float bossTargetDistance = 0;

    // A field left out of this list would keep its default.
    REFLECT(ShootingGalleryData, Asset, cannonShootVelocity, mortarMaxShootVelocity, aimZonesToAngleProgress,
            aimZonesToTicketsRewardProgress, angleBarColors, shotShakeDuration, shotShakeAttackAngleLimit, shotShakeVibrato,
            distanceBetweenTargetsVisual, distanceBetweenTargets, bossTargetDistance)
};

}  // namespace Mirovane::Data
