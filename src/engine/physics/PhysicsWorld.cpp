/*
 * Keeps a list of all active colliders with their world-space shapes and bounds, and answers casts
 * and finds trigger overlaps with it. Entries and bounds are parallel arrays, indexed by each
 * collider's slot. Refresh recomputes those whose transform or shape has changed, and runs before
 * each cast and step. Casts sort out colliders by their bounds, then run an exact test and collect
 * the hits in a shared, reused list. A step runs the dynamics first and the triggers last, since
 * both need the moved flags, which ReportTriggers clears.
 */
#include "engine/physics/PhysicsWorld.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>

#include "engine/physics/ColliderShape.h"
#include "engine/physics/Dynamics.h"

namespace Engine {

namespace {

// Being negative, it outweighs the extents of whatever it is added to, so both Overlap and the
// slab test in Collect fail.
constexpr float NoExtent = -1e30f;  // half the size of bounds that overlap nothing

// The same key for both orders, with the smaller id in the upper half: 7 and 3 give 3 << 32 | 7
// either way. Sorting by key thus sorts by the smaller id first. The cast to uint32_t keeps a
// negative id from spilling into the upper half.
uint64_t PairOf(const Collider& a, const Collider& b) {
    const int low = std::min(a.InstanceId(), b.InstanceId()), high = std::max(a.InstanceId(), b.InstanceId());
    return static_cast<uint64_t>(low) << 32 | static_cast<uint32_t>(high);
}

// Boxes that just touch count as overlapping.
bool Overlap(const Bounds& a, const Bounds& b) {
    const Vector3 distance = glm::abs(a.center - b.center), reach = a.extents + b.extents;
    return distance.x <= reach.x && distance.y <= reach.y && distance.z <= reach.z;
}

/// Receives triangles in mesh space and passes them on in world space.
template <class F>
struct TriangleVisitor final : btTriangleCallback {
    TriangleVisitor(const Matrix4& matrix, F& visit) : matrix(matrix), visit(visit) {}
    void processTriangle(btVector3* triangle, int, int) override {
        std::array<Vector3, 3> corners;
        for (size_t i = 0; i < 3; ++i) corners[i] = TransformPoint(matrix, FromBullet(triangle[i]));
        // The shape points to the local array, so visit mustn't keep it after returning.
        visit(ConvexShape{corners.data(), 3});
    }
    const Matrix4& matrix;
    F& visit;
};
/// Calls visit(triangle) for the collider's triangles near the given bounds.
template <class F>
void ForEachTriangle(const PhysicsWorld::ColliderEntry& entry, const Bounds& worldBounds, F&& visit) {
    TriangleVisitor<F> visitor(entry.matrix, visit);
    // The triangle tree is in mesh space, so the bounds are taken there. The box around the turned
    // bounds may be larger, so visit can get triangles outside the original ones and must test
    // them exactly. The matrix must be invertible; colliders scaled to zero have bounds that fail
    // the box tests before this.
    const Bounds local = worldBounds.Transformed(glm::inverse(entry.matrix));
    entry.shape->Triangles().processAllTriangles(&visitor, ToBullet(local.Min()), ToBullet(local.Max()));
}

// Needs at least one corner. A corner at the origin with radius 2 and position x = 5 gives 3 to 7
// on that axis.
Bounds BoundsOf(const ConvexShape& shape) {
    Vector3 min = shape.corners[0], max = min;
    for (int i = 1; i < shape.count; ++i) min = glm::min(min, shape.corners[i]), max = glm::max(max, shape.corners[i]);
    return Bounds::Of(min + shape.position - shape.radius, max + shape.position + shape.radius);
}

std::optional<Contact> SweepTriangles(const ConvexShape& mover, const Vector3& direction, float maxDistance,
                                      const PhysicsWorld::ColliderEntry& entry, const Bounds& bounds) {
    // The distance may be infinite, but the mover can't touch the mesh after it has passed its bounds.
    Bounds sweptBounds = BoundsOf(mover);
    // The distance between the centres plus half of both diagonals: 10 apart with halves of 1 and
    // 2 makes 13. This keeps the box below finite.
    const float farEnd = glm::length(bounds.center - mover.position) + glm::length(bounds.extents) + glm::length(sweptBounds.extents);
    const float length = std::min(maxDistance, farEnd);
    // One box around the start and the end of the movement contains the whole path.
    Bounds end = sweptBounds;
    end.center += direction * length;
    sweptBounds.Encapsulate(end);
    // Sweep counts shapes as touching from this distance on, so triangles just outside the path
    // matter, too.
    sweptBounds.extents += ContactDistance;
    std::optional<Contact> nearest;
    ForEachTriangle(entry, sweptBounds, [&](const ConvexShape& triangle) {
        // Each hit shortens the sweeps that follow, as farther triangles no longer matter. If two
        // are equally far, the first stays.
        const auto contact = Sweep(mover, direction, nearest ? nearest->distance : maxDistance, triangle);
        if (contact && (!nearest || contact->distance < nearest->distance)) nearest = contact;
    });
    return nearest;
}

/// A ray in the collider's space. Its direction isn't normalised, so that distances along it are in world units.
struct LocalRay {
    Vector3 origin, direction;
};

struct RayHit {
    float distance;
    Vector3 normal;  // in the collider's space, not normalised
};

/// Clips the ray to the half-spaces behind all faces of a convex shape.
std::optional<RayHit> IntersectConvex(const LocalRay& ray, const std::vector<Vector4>& facePlanes) {
    // The ray is inside from the last plane that it crosses inwards to the first that it crosses
    // outwards. For a box from -1 to 1 and a ray from x = -3 along x, it enters at 2 and leaves at
    // 4, so the hit is at 2 with the normal (-1, 0, 0).
    float enter = -std::numeric_limits<float>::infinity(), leave = std::numeric_limits<float>::infinity();
    Vector3 normal(0);
    for (const Vector4& plane : facePlanes) {
        const float distance = glm::dot(Vector3(plane), ray.origin) + plane.w, slope = glm::dot(Vector3(plane), ray.direction);
        if (slope == 0) {  // parallel
            // A parallel ray stays on one side of the plane: outside, it misses the shape; inside,
            // this plane sets no limit.
            if (distance > 0) return std::nullopt;
            continue;
        }
        const float at = -distance / slope;
        if (slope > 0) leave = std::min(leave, at);
        else if (at > enter) enter = at, normal = Vector3(plane);
    }
    // A negative value means that the ray starts inside, that the shape lies behind it, or that no
    // plane was entered. If it leaves before it enters, it passes by.
    if (enter < 0 || enter > leave) return std::nullopt;
    return RayHit{enter, normal};
}

/// The nearest front face that the ray hits, by the Möller-Trumbore algorithm.
std::optional<RayHit> IntersectTriangles(const LocalRay& ray, float maxDistance, btBvhTriangleMeshShape& triangles) {
    struct Nearest final : btTriangleCallback {
        void processTriangle(btVector3* corners, int, int) override {
            const auto at = [&](int i) { return FromBullet(corners[i]); };
            const Vector3 a = at(0), ab = at(1) - a, ac = at(2) - a, normal = glm::cross(ab, ac);
            // Positive if the ray runs against the normal; 0 if it is parallel to the triangle,
            // which also counts as a miss.
            const float determinant = -glm::dot(ray.direction, normal);
            if (determinant <= 0) return;  // a back face
            const Vector3 from = ray.origin - a, cross = glm::cross(from, ray.direction);
            const float distance = glm::dot(from, normal) / determinant;
            // The weights of the corners b and c. Each must be at least 0 and their sum at most 1,
            // or the point is outside the triangle. For a = (0, 0, 0), b = (1, 0, 0), c = (0, 1,
            // 0) and a ray down from (0.25, 0.5, 2), the distance is 2, v is 0.25 and w is 0.5.
            const float v = glm::dot(ac, cross) / determinant, w = -glm::dot(ab, cross) / determinant;
            if (distance < 0 || distance > limit || v < 0 || w < 0 || v + w > 1) return;
            // From now on, only triangles at this distance or nearer count, in whatever order
            // Bullet reports them.
            limit = distance;
            hit = RayHit{distance, normal};
        }
        LocalRay ray;
        float limit = 0;
        std::optional<RayHit> hit;
    } nearest;
    nearest.ray = ray;
    nearest.limit = maxDistance;
    // The end point is computed from maxDistance, which must therefore be finite; CastRay limits
    // it.
    triangles.performRaycast(&nearest, ToBullet(ray.origin), ToBullet(ray.origin + ray.direction * maxDistance));
    return nearest.hit;
}

}  // namespace

PhysicsWorld::PhysicsWorld() : dynamics(std::make_unique<Engine::Dynamics>()) {}

PhysicsWorld& PhysicsWorld::Get() {
    // Created on first use and never destroyed, so that colliders can still be removed while the
    // program exits.
    static auto* world = new PhysicsWorld();
    return *world;
}

// The entry has no shape yet, which makes the next Refresh fill it. Until then its bounds overlap
// nothing.
void PhysicsWorld::Add(Collider& collider) {
    collider.slot = static_cast<int>(entries.size());
    entries.push_back({&collider, &collider.GetTransform()});
    bounds.push_back({Vector3(0), Vector3(NoExtent)});
    dynamics->ColliderChanged(collider);
}

// The collider must have been added, since its slot is used as an index. The last entry moves into
// the gap: removing slot 1 of 4 puts entry 3 there and corrects its slot. The order of the entries
// is thus arbitrary, so results are sorted by instance id where it matters.
void PhysicsWorld::Remove(Collider& collider) {
    dynamics->ColliderChanged(collider);
    // Overlaps end without an exit event when one of the colliders is deactivated.
    std::erase_if(triggerPairs, [&](const auto& each) { return each.second.first == &collider || each.second.second == &collider; });
    const auto slot = static_cast<size_t>(std::exchange(collider.slot, -1));
    if (slot + 1 < entries.size()) {
        entries[slot] = std::move(entries.back());
        bounds[slot] = bounds.back();
        entries[slot].collider->slot = static_cast<int>(slot);
    }
    entries.pop_back();
    bounds.pop_back();
}

void PhysicsWorld::MarkChanged(Collider& collider) {
    if (collider.slot < 0) return;
    // Without a shape, the entry is updated by the next Refresh even if its transform hasn't
    // changed.
    entries[static_cast<size_t>(collider.slot)].shape = nullptr;
    dynamics->ColliderChanged(collider);
}

void PhysicsWorld::Refresh() {
    for (size_t i = 0; i < entries.size(); ++i)
        if (!entries[i].shape || entries[i].transformVersion != entries[i].transform->Version()) Update(i);
}

// Brings one entry and its bounds up to date. World-space corners are filled in for convex shapes;
// meshes keep theirs in mesh space, and ForEachTriangle transforms the few that are needed.
void PhysicsWorld::Update(size_t index) {
    ColliderEntry& entry = entries[index];
    entry.collider->FindBody();  // it may have another parent
    entry.shape = entry.collider->Shape();
    entry.matrix = entry.transform->LocalToWorld();
    entry.transformVersion = entry.transform->Version();
    // Stays set until ReportTriggers clears it, so a change that a cast between two steps notices
    // first isn't lost.
    entry.moved = true;
    const glm::mat3 axes(entry.matrix);
    const auto& corners = entry.shape->Corners();
    // Such a matrix has no usable inverse, which ray casts and triangle queries need. The bounds
    // keep the collider out of both.
    if (corners.empty() || std::abs(glm::determinant(axes)) < 1e-12f) {  // scaled to zero
        bounds[index] = {Vector3(entry.matrix[3]), Vector3(NoExtent)};
        return;
    }
    if (entry.shape->GetKind() == ColliderShape::Kind::Triangles) {
        bounds[index] = entry.shape->Bounds().Transformed(entry.matrix);
        return;
    }
    entry.corners.resize(corners.size());
    for (size_t i = 0; i < corners.size(); ++i) entry.corners[i] = TransformPoint(entry.matrix, corners[i]);
    bounds[index] = BoundsOf(entry.Convex());
}

// Runs the given test for each collider whose bounds the moving box can reach and whose layer is
// wanted. The returned list is overwritten by the next cast.
template <class Test>
const std::vector<PhysicsWorld::Hit>& PhysicsWorld::Collect(const Vector3& from, const Vector3& halfSize, const Vector3& direction,
                                                            float maxDistance, unsigned layers, Test&& test) {
    Refresh();
    hits.clear();
    // The slab test, between a ray and bounds that are enlarged by the moving box.
    Vector3 inverse;
    // A large number instead of infinity, since 0 times infinity would be NaN.
    for (int i = 0; i < 3; ++i) inverse[i] = direction[i] == 0 ? 1e30f : 1 / direction[i];
    const Vector3 absInverse = glm::abs(inverse), margin = halfSize + ContactDistance;
    for (size_t i = 0; i < bounds.size(); ++i) {
        // Where the path enters and leaves the bounds on each axis. From x = 0 along x, bounds
        // around 10 with extents of 1 and no box give 8.999 to 11.001. It is a candidate if all
        // three ranges share a part between 0 and maxDistance.
        const Vector3 middle = (bounds[i].center - from) * inverse, half = (bounds[i].extents + margin) * absInverse;
        const Vector3 enter = middle - half, leave = middle + half;
        if (std::max({enter.x, enter.y, enter.z, 0.0f}) > std::min({leave.x, leave.y, leave.z, maxDistance})) continue;
        if (!(Layers::MaskOf(entries[i].collider->Owner().Layer()) & layers)) continue;
        if (const std::optional<Contact> contact = test(entries[i], bounds[i])) hits.push_back({*contact, entries[i].collider});
    }
    std::sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) {
        // Equal distances are ordered by id, so the result doesn't depend on the slots.
        return a.distance != b.distance ? a.distance < b.distance : a.collider->InstanceId() < b.collider->InstanceId();
    });
    return hits;
}

const std::vector<PhysicsWorld::Hit>& PhysicsWorld::Cast(const ConvexShape& mover, const Vector3& direction, float maxDistance,
                                                         unsigned layers) {
    const Bounds moverBounds = BoundsOf(mover);
    // Only the extents of the bounds are passed, so the corners must lie evenly around the mover's
    // position, as those of spheres and boxes do.
    return Collect(mover.position, moverBounds.extents, direction, maxDistance, layers, [&](const ColliderEntry& entry, const Bounds& box) {
        if (entry.shape->GetKind() == ColliderShape::Kind::Triangles) return SweepTriangles(mover, direction, maxDistance, entry, box);
        return Sweep(mover, direction, maxDistance, entry.Convex());
    });
}

const std::vector<PhysicsWorld::Hit>& PhysicsWorld::CastRay(const Vector3& origin, const Vector3& direction, float maxDistance,
                                                            unsigned layers) {
    // Start slightly farther back, so that the ray hits a surface that it starts on.
    static constexpr float Setback = 0.01f;
    const Vector3 from = origin - direction * Setback;
    return Collect(from, Vector3(0), direction, maxDistance + Setback, layers, [&](const ColliderEntry& entry, const Bounds& box) {
        const Matrix4 toLocal = glm::inverse(entry.matrix);
        // The direction keeps the length that the matrix gives it, so hit distances are the same
        // in both spaces and need no conversion.
        const LocalRay ray{TransformPoint(toLocal, from), TransformVector(toLocal, direction)};
        const std::optional<RayHit> hit =
            entry.shape->GetKind() == ColliderShape::Kind::Triangles
                ? IntersectTriangles(ray, std::min(maxDistance + Setback, glm::length(box.center - from) + glm::length(box.extents)),
                                     entry.shape->Triangles())
                : IntersectConvex(ray, entry.shape->FacePlanes());
        // IntersectConvex knows no maximum distance, so it is checked here.
        if (!hit || hit->distance > maxDistance + Setback) return std::optional<Contact>();
        const Vector3 normal = hit->normal * glm::mat3(toLocal);  // multiplied from the left: the inverse transpose
        // A surface 5 away is found at 5.01 and reported at 5. One that the ray starts on is found
        // at 0.01 and reported at 0, as are those slightly behind the start.
        const float distance = std::max(0.0f, hit->distance - Setback);
        return std::optional<Contact>({distance, origin + direction * distance, glm::normalize(normal)});
    });
}

bool PhysicsWorld::Overlap(const ColliderEntry& a, const ColliderEntry& b) const {
    const bool aIsMesh = a.shape->GetKind() == ColliderShape::Kind::Triangles,
               bIsMesh = b.shape->GetKind() == ColliderShape::Kind::Triangles;
    if (aIsMesh && bIsMesh) return false;  // meshes are only surfaces
    // Swapped, so that below this line the first one is convex.
    if (aIsMesh) return Overlap(b, a);
    if (!bIsMesh) return MeasureGap(a.Convex(), b.Convex()).distance <= 0;
    bool overlaps = false;
    // Bullet visits all triangles in the box and can't be stopped, so the flag skips the costly
    // test after the first overlap. A shape that is inside a closed mesh without touching a
    // triangle doesn't overlap it.
    ForEachTriangle(b, BoundsOf(a.Convex()),
                    [&](const ConvexShape& triangle) { overlaps = overlaps || MeasureGap(a.Convex(), triangle).distance <= 0; });
    return overlaps;
}

void PhysicsWorld::Step() {
    // Sets the moved flags, by which the dynamics know whom to wake.
    Refresh();
    dynamics->Step();
    Refresh();
    ReportTriggers();
}

void PhysicsWorld::ReportTriggers() {
    // Pairs found in this step are stamped with its number, so those that have ended can be told
    // by an older one.
    ++step;
    triggerEvents.clear();
    std::vector<size_t>& triggers = triggerIndices;
    triggers.clear();
    for (size_t i = 0; i < entries.size(); ++i)
        if (entries[i].collider->IsTrigger()) triggers.push_back(i);

    // Only colliders that have moved can begin or end an overlap.
    const auto checkPair = [&](size_t i, size_t j) {
        if (i == j || !Engine::Overlap(bounds[i], bounds[j])) return;
        // Ordered by id, so that a pair is the same whichever of its colliders has moved. If both
        // are triggers that have moved, it is checked twice, but the second try_emplace finds it
        // and adds no event.
        const bool isFirst = entries[i].collider->InstanceId() < entries[j].collider->InstanceId();
        Collider &a = *entries[isFirst ? i : j].collider, &b = *entries[isFirst ? j : i].collider;
        if (&a.Owner() == &b.Owner() || a.Ignores(b) || !Overlap(entries[i], entries[j])) return;
        const auto [pair, isNew] = triggerPairs.try_emplace(PairOf(a, b), TriggerPair{&a, &b, step});
        pair->second.lastSeen = step;
        // Events are only noted here and delivered at the end, since handlers may add or remove
        // colliders while these loops would still use them.
        if (isNew) triggerEvents.push_back({pair->first, true, &a, &b});
    };
    for (size_t i = 0; i < entries.size(); ++i) {
        if (!entries[i].moved) continue;
        // A trigger can overlap any collider, but a solid one matters only together with a
        // trigger.
        if (entries[i].collider->IsTrigger())
            for (size_t j = 0; j < entries.size(); ++j) checkPair(i, j);
        else
            for (size_t j : triggers) checkPair(i, j);
    }
    const auto hasMoved = [&](const Collider* collider) { return entries[static_cast<size_t>(collider->slot)].moved; };
    std::erase_if(triggerPairs, [&](const auto& each) {
        const TriggerPair& pair = each.second;
        // If neither has moved, the pair wasn't checked, so a missing stamp doesn't mean that it
        // has ended. The slots are valid, since Remove erases the pairs of a collider that leaves.
        if (pair.lastSeen == step || (!hasMoved(pair.first) && !hasMoved(pair.second))) return false;
        triggerEvents.push_back({each.first, false, pair.first, pair.second});
        return true;
    });
    // Cleared before the handlers run, so that what they move is checked in the next step.
    for (ColliderEntry& entry : entries) entry.moved = false;

    // Exits come first; otherwise the order is by instance ids, whichever collider moved.
    std::sort(triggerEvents.begin(), triggerEvents.end(),
              [](const TriggerEvent& a, const TriggerEvent& b) { return std::pair(a.entered, a.pair) < std::pair(b.entered, b.pair); });
    for (const TriggerEvent& event : triggerEvents) {
        // Handlers may deactivate or destroy either of them.
        const auto areBothRunning = [&] { return event.first && event.second && event.first->IsRunning() && event.second->IsRunning(); };
        if (areBothRunning()) Physics::NotifyTrigger(*event.first, *event.second, event.entered);
        if (areBothRunning()) Physics::NotifyTrigger(*event.second, *event.first, event.entered);
    }
}

}  // namespace Engine
