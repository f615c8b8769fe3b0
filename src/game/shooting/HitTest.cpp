/*
 * Casts a sphere and copies each hit's collider, distance and point into a result, in the order
 * received from the physics.
 */
#include "game/shooting/HitTest.h"

namespace Mirovane {

std::vector<HitTestResult> SphereCastProvider::Cast(const Vector3& position, const Vector3& direction) const {
    std::vector<HitTestResult> results;
    for (const RaycastHit& hit : Physics::SphereCastAll(position, radius, direction, maxDistance))
        results.push_back({hit.collider, hit.distance, hit.point});
    return results;
}

}  // namespace Mirovane
