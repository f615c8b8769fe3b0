#pragma once
#include <limits>
#include <span>

#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

namespace Engine {

/// What a cast has met. The distance is how far the cast went; the point lies on the collider.
struct RaycastHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

/// Asks what lies in the way of a ray, a ball or a box, and tells colliders apart.
///
/// Every cast sees triggers as well as solid colliders, each once with its nearest hit, and whatever
/// was moved up to this very call. Hits come nearest first; equal ones in the order in which their
/// colliders were made. A ball or box that overlaps a collider from the start meets it at distance 0,
/// in the collider's nearest point. A ray leaves out what it starts in, but not a surface it starts on.
/// A direction needs no length of 1; one without length meets nothing.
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

    /// Fills a kept buffer and gives the number of hits; a full one holds the nearest. Allocates nothing.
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

    /// Two colliders that pass through each other and set off no trigger. Casts still see both.
    static void IgnoreCollision(Collider& a, Collider& b, bool ignore = true);

private:
    friend class PhysicsWorld;
    /// Tells the components of one collider's object about the other.
    static void TellTrigger(Collider& collider, Collider& other, bool entered);
};

}  // namespace Engine
