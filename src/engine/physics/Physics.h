#pragma once
#include <limits>
#include <span>

#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

namespace Engine {

/// The result of a cast: how far it went, and where it hit the collider.
struct RaycastHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

/// Ray, sphere and box casts.
///
/// Casts hit solid colliders and triggers, each once with its nearest hit, with all
/// movement up to this call taken into account. Hits are sorted by distance, the oldest
/// collider first if equal. Spheres and boxes that overlap a collider from the start hit it at
/// distance 0, at its nearest point. A ray ignores colliders it starts inside, but not
/// surfaces it starts on. Directions needn't be normalised; a zero direction hits nothing.
class Physics {
public:
    static constexpr float NoLimit = std::numeric_limits<float>::infinity();
    static constexpr unsigned CastLayers = Layers::All & ~Layers::MaskOf(Layers::IgnoreCasts);
    static constexpr Vector3 Gravity{0, -9.81f, 0};

    /// The nearest hit.
    static std::optional<RaycastHit> Raycast(const Vector3& origin, const Vector3& direction, float maxDistance = NoLimit,
                                             unsigned layers = CastLayers);
    static std::optional<RaycastHit> SphereCast(const Vector3& center, float radius, const Vector3& direction, float maxDistance = NoLimit,
                                                unsigned layers = CastLayers);
    static std::optional<RaycastHit> BoxCast(const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                                             const Quaternion& rotation = Quaternion(), float maxDistance = NoLimit,
                                             unsigned layers = CastLayers);

    /// Writes into the caller's buffer and returns the number of hits; if it is full, it holds the nearest. Doesn't allocate.
    static size_t Raycast(std::span<RaycastHit> hits, const Vector3& origin, const Vector3& direction, float maxDistance = NoLimit,
                          unsigned layers = CastLayers);
    static size_t SphereCast(std::span<RaycastHit> hits, const Vector3& center, float radius, const Vector3& direction,
                             float maxDistance = NoLimit, unsigned layers = CastLayers);
    static size_t BoxCast(std::span<RaycastHit> hits, const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                          const Quaternion& rotation = Quaternion(), float maxDistance = NoLimit, unsigned layers = CastLayers);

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
