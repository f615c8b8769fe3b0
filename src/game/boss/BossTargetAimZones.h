#pragma once
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

/// The rings on a boss at which shots are aimed: the better the zone, the nearer to the middle.
class BossTargetAimZones final : public Component {
public:
    /// On the ring of the zone, at an angle from the right.
    Vector3 GetPoint(AimZone zone, float angleDeg) const;
    /// Every zone has its ring.
    static bool AreRadiusesValid(const OrderedMap<AimZone, float>& radiuses);

private:
    Ref<Transform> centerAnchor;
    OrderedMap<AimZone, float> radiuses;
    REFLECT(BossTargetAimZones, Component, centerAnchor, radiuses)
};

}  // namespace Mirovane
