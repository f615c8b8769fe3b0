/*
 * Translates the public casts into queries of PhysicsWorld and its hits into results for the
 * caller. For each kind of cast, one helper normalises the direction and sets up the shape; First,
 * Fill and All then turn the sorted hits into one result, a filled buffer or a new vector. The
 * hits are references to a list that PhysicsWorld reuses, so they must be converted before the
 * next cast. Ignored pairs and the delivery of trigger events are handled here as well.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/PhysicsWorld.h"

namespace Engine {

namespace {

using Hits = std::vector<PhysicsWorld::Hit>;

// Created once and never freed, so that the returned reference stays valid.
const Hits& NoHits() {
    static const auto* none = new Hits();
    return *none;
}

RaycastHit ToHit(const PhysicsWorld::Hit& hit) { return {hit.collider, hit.point, hit.normal, hit.distance}; }

// Only the direction is normalised, so maxDistance is in world units: with a direction of (0, 0,
// 5) and a limit of 10, the ray ends after 10, not 50. The comparison also turns away NaN.
const Hits& RayHits(const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers) {
    const float length = glm::length(direction);
    return length > 0 ? PhysicsWorld::Get().CastRay(origin, direction / length, maxDistance, layers) : NoHits();
}

const Hits& SphereHits(const Vector3& center, float radius, const Vector3& direction, float maxDistance, unsigned layers) {
    // A sphere is a single corner at the origin, inflated by the radius and moved to the centre.
    // ConvexShape only points to its corners, so this must outlive the cast.
    static constexpr Vector3 Middle{0, 0, 0};
    const float length = glm::length(direction);
    return length > 0 ? PhysicsWorld::Get().Cast({&Middle, 1, radius, center}, direction / length, maxDistance, layers) : NoHits();
}

const Hits& BoxHits(const Vector3& center, const Vector3& halfSize, const Vector3& direction, const Quaternion& rotation, float maxDistance,
                    unsigned layers) {
    const float length = glm::length(direction);
    if (!(length > 0)) return NoHits();
    std::array<Vector3, 8> corners;
    // The three lowest bits of i select the signs of x, y and z: 5 is binary 101 and gives (1, -1,
    // 1). The corners are relative to the centre, which is passed as the position.
    for (size_t i = 0; i < corners.size(); ++i)
        corners[i] = rotation * (halfSize * Vector3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
    return PhysicsWorld::Get().Cast({corners.data(), 8, 0, center}, direction / length, maxDistance, layers);
}

// The hits are sorted, so the first is the nearest.
std::optional<RaycastHit> First(const Hits& hits) { return hits.empty() ? std::nullopt : std::optional(ToHit(hits[0])); }

// A buffer of 4 gets the nearest 4 of 7 hits. With 3 hits in a buffer of 8, the result is 3 and
// the other elements keep their old values.
size_t Fill(std::span<RaycastHit> buffer, const Hits& hits) {
    const size_t count = std::min(buffer.size(), hits.size());
    std::transform(hits.begin(), hits.begin() + static_cast<std::ptrdiff_t>(count), buffer.begin(), ToHit);
    return count;
}

std::vector<RaycastHit> All(const Hits& hits) {
    std::vector<RaycastHit> result(hits.size());
    Fill(result, hits);
    return result;
}

}  // namespace

std::optional<RaycastHit> Physics::Raycast(const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers) {
    return First(RayHits(origin, direction, maxDistance, layers));
}
std::optional<RaycastHit> Physics::SphereCast(const Vector3& center, float radius, const Vector3& direction, float maxDistance,
                                              unsigned layers) {
    return First(SphereHits(center, radius, direction, maxDistance, layers));
}
std::optional<RaycastHit> Physics::BoxCast(const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                                           const Quaternion& rotation, float maxDistance, unsigned layers) {
    return First(BoxHits(center, halfSize, direction, rotation, maxDistance, layers));
}

// A result equal to the size of the buffer may mean that further hits didn't fit.
size_t Physics::Raycast(std::span<RaycastHit> hits, const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers) {
    return Fill(hits, RayHits(origin, direction, maxDistance, layers));
}
size_t Physics::SphereCast(std::span<RaycastHit> hits, const Vector3& center, float radius, const Vector3& direction, float maxDistance,
                           unsigned layers) {
    return Fill(hits, SphereHits(center, radius, direction, maxDistance, layers));
}
size_t Physics::BoxCast(std::span<RaycastHit> hits, const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                        const Quaternion& rotation, float maxDistance, unsigned layers) {
    return Fill(hits, BoxHits(center, halfSize, direction, rotation, maxDistance, layers));
}

std::vector<RaycastHit> Physics::RaycastAll(const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers) {
    return All(RayHits(origin, direction, maxDistance, layers));
}
std::vector<RaycastHit> Physics::SphereCastAll(const Vector3& center, float radius, const Vector3& direction, float maxDistance,
                                               unsigned layers) {
    return All(SphereHits(center, radius, direction, maxDistance, layers));
}
std::vector<RaycastHit> Physics::BoxCastAll(const Vector3& center, const Vector3& halfSize, const Vector3& direction,
                                            const Quaternion& rotation, float maxDistance, unsigned layers) {
    return All(BoxHits(center, halfSize, direction, rotation, maxDistance, layers));
}

// The pair is stored with the first collider only. Both lists are cleared of it beforehand, so
// repeated calls add no duplicates, and it can be undone with the arguments swapped.
void Physics::IgnoreCollision(Collider& a, Collider& b, bool ignore) {
    std::erase(a.ignored, b.InstanceId());
    std::erase(b.ignored, a.InstanceId());
    if (ignore) a.ignored.push_back(b.InstanceId());
    // Bullet asks its pair filter when boxes begin to overlap, not in each step. Discarding the
    // objects of one side makes it ask again for pairs that exist already.
    PhysicsWorld::Get().MarkChanged(a);
}

void Physics::NotifyTrigger(Collider& collider, Collider& other, bool entered) {
    const auto& components = collider.Owner().Components();
    // An index, with the size read again in each round, since handlers may change the list.
    // Whether a component is running is checked just before its turn, because an earlier handler
    // may have stopped it.
    for (size_t i = 0; i < components.size(); ++i) {
        Component& each = *components[i];
        if (!each.IsRunning()) continue;
        if (entered) each.Step("trigger enter", [&] { each.OnTriggerEnter(other); });
        else each.Step("trigger exit", [&] { each.OnTriggerExit(other); });
    }
}

}  // namespace Engine
