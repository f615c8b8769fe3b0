#pragma once
#include "engine/physics/Physics.h"
#include "game/base/Game.h"

namespace Mirovane {

/// What a shot has touched on a stretch of its way.
struct HitTestResult {
    Mirovane::Collider* Collider = nullptr;
    float DistanceToCollider = 0;
    Vector3 ImpactPoint;
};

/// Looks what lies ahead of something that flies.
class IHitTestProvider {
public:
    virtual ~IHitTestProvider() = default;
    /// Nearest first. A direction without length meets nothing.
    virtual std::vector<HitTestResult> Cast(const Vector3& position, const Vector3& direction) const = 0;
};

/// A ball pushed ahead over the same distance every time.
class SphereCastProvider final : public IHitTestProvider {
public:
    SphereCastProvider(float radius, float maxDistance) : radius(radius), maxDistance(maxDistance) {}
    std::vector<HitTestResult> Cast(const Vector3& position, const Vector3& direction) const override;

private:
    float radius, maxDistance;
};

}  // namespace Mirovane
