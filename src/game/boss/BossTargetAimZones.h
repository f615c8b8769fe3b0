#pragma once
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

/// Concentric rings on a boss, one per aim zone: better zones are closer to the centre.
class BossTargetAimZones final : public Component {
public:
    /// A point on the zone's ring, at an angle counterclockwise from the right.
    Vector3 GetPoint(AimZone zone, float angleDeg) const;
    /// True if every zone has a ring.
    static bool AreRadiusesValid(const OrderedMap<AimZone, float>& radiuses);

private:
    Ref<Transform> centerAnchor;
    OrderedMap<AimZone, float> radiuses;
    REFLECT(BossTargetAimZones, Component, centerAnchor, radiuses)
};

}  // namespace Mirovane
