#pragma once
#include <limits>
#include <span>

#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

namespace Engine {

/// Where a cast hit a collider.
struct RaycastHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;      // of the collider's surface
    float distance = 0;  // travelled by the ray, sphere or box
};

/// Ray, sphere and box casts.
///
/// Casts hit solid colliders and triggers, each once, at its nearest point. They take all movement up to the call
/// into account. Hits are sorted by distance; if equal, the oldest collider comes first. Spheres and boxes that
/// overlap a collider from the start hit it at distance 0. Rays ignore colliders that they start inside, but hit
/// surfaces that they start on. Directions needn't be normalised; a zero direction hits nothing.
class Physics {
public:
    static constexpr float NoLimit = std::numeric_limits<float>::infinity();
    static constexpr unsigned CastLayers = Layers::All & ~Layers::MaskOf(Layers::IgnoreCasts);
    /// Twice that of the earth: objects are larger than in reality, and would seem to float.
    static constexpr Vector3 Gravity{0, -20, 0};

    /// The nearest hit; nullopt if there is none.
    static std::optional<RaycastHit> Raycast(const Vector3& origin, const Vector3& direction, float maxDistance = NoLimit,
                                             unsigned layers = CastLayers);
    static std::optional<RaycastHit> SphereCast(const Vector3& center, float radius, const Vector3& direction, float maxDistance = NoLimit,
                                                unsigned layers = CastLayers);
    static std::optional<RaycastHit> BoxCast(const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                                             const Quaternion& rotation = Quaternion(), float maxDistance = NoLimit,
                                             unsigned layers = CastLayers);

    /// Writes the nearest hits into a buffer, as many as fit, and returns their number. Doesn't allocate.
    static size_t Raycast(std::span<RaycastHit> hits, const Vector3& origin, const Vector3& direction, float maxDistance = NoLimit,
                          unsigned layers = CastLayers);
    static size_t SphereCast(std::span<RaycastHit> hits, const Vector3& center, float radius, const Vector3& direction,
                             float maxDistance = NoLimit, unsigned layers = CastLayers);
    static size_t BoxCast(std::span<RaycastHit> hits, const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                          const Quaternion& rotation = Quaternion(), float maxDistance = NoLimit, unsigned layers = CastLayers);

    /// All hits.
    static std::vector<RaycastHit> RaycastAll(const Vector3& origin, const Vector3& direction, float maxDistance = NoLimit,
                                              unsigned layers = CastLayers);
    static std::vector<RaycastHit> SphereCastAll(const Vector3& center, float radius, const Vector3& direction, float maxDistance = NoLimit,
                                                 unsigned layers = CastLayers);
    static std::vector<RaycastHit> BoxCastAll(const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                                              const Quaternion& rotation = Quaternion(), float maxDistance = NoLimit,
                                              unsigned layers = CastLayers);

    /// Makes two colliders pass through each other without trigger events. Casts still hit both.
    static void IgnoreCollision(Collider& a, Collider& b, bool ignore = true);

private:
    friend class PhysicsWorld;
    /// Notifies the components of one collider's object about the other.
    static void NotifyTrigger(Collider& collider, Collider& other, bool entered);
};

}  // namespace Engine
