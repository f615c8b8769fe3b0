#pragma once
#include "engine/physics/Physics.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A collider that a shot hits on part of its path.
struct HitTestResult {
    Mirovane::Collider* Collider = nullptr;
    float DistanceToCollider = 0;
    Vector3 ImpactPoint;
};

/// Finds what lies ahead of a projectile.
class IHitTestProvider {
public:
    virtual ~IHitTestProvider() = default;
    /// Sorted by distance. A zero direction hits nothing.
    virtual std::vector<HitTestResult> Cast(const Vector3& position, const Vector3& direction) const = 0;
};

/// Casts a sphere over a fixed distance.
class SphereCastProvider final : public IHitTestProvider {
public:
    SphereCastProvider(float radius, float maxDistance) : radius(radius), maxDistance(maxDistance) {}
    std::vector<HitTestResult> Cast(const Vector3& position, const Vector3& direction) const override;

private:
    float radius, maxDistance;
};

}  // namespace Mirovane
