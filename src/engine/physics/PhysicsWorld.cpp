#include "engine/physics/PhysicsWorld.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>

#include "engine/physics/ColliderShape.h"
#include "engine/physics/Dynamics.h"

namespace Engine {

namespace {

constexpr float NoExtent = -1e30f;  // half size of something without extent

uint64_t PairOf(const Collider& a, const Collider& b) {
    const int low = std::min(a.InstanceId(), b.InstanceId()), high = std::max(a.InstanceId(), b.InstanceId());
    return static_cast<uint64_t>(low) << 32 | static_cast<uint32_t>(high);
}

bool Overlap(const Bounds& a, const Bounds& b) {
    const Vector3 apart = glm::abs(a.center - b.center), reach = a.extents + b.extents;
    return apart.x <= reach.x && apart.y <= reach.y && apart.z <= reach.z;
}

/// Calls a function with each triangle in a box (in mesh space), in world coordinates.
template <class F>
struct TriangleVisitor final : btTriangleCallback {
    TriangleVisitor(const Matrix4& matrix, F& visit) : matrix(matrix), visit(visit) {}
    void processTriangle(btVector3* triangle, int, int) override {
        std::array<Vector3, 3> corners;
        for (size_t i = 0; i < 3; ++i) corners[i] = TransformPoint(matrix, FromBullet(triangle[i]));
        visit(ConvexShape{corners.data(), 3});
    }
    const Matrix4& matrix;
    F& visit;
};
template <class F>
void ForEachTriangle(const PhysicsWorld::ColliderEntry& entry, const Bounds& inWorld, F&& visit) {
    TriangleVisitor<F> visitor(entry.matrix, visit);
    const Bounds local = inWorld.Transformed(glm::inverse(entry.matrix));
    entry.shape->Triangles().processAllTriangles(&visitor, ToBullet(local.Min()), ToBullet(local.Max()));
}

Bounds BoundsOf(const ConvexShape& solid) {
    Vector3 min = solid.corners[0], max = min;
    for (int i = 1; i < solid.count; ++i) min = glm::min(min, solid.corners[i]), max = glm::max(max, solid.corners[i]);
    return Bounds::Of(min + solid.position - solid.radius, max + solid.position + solid.radius);
}

std::optional<Contact> SweepTriangles(const ConvexShape& mover, const Vector3& direction, float maxDistance,
                                      const PhysicsWorld::ColliderEntry& entry, const Bounds& bounds) {
    // Only the part of the path within the mesh's bounds matters.
    Bounds sweptBounds = BoundsOf(mover);
    const float across = glm::length(bounds.center - mover.position) + glm::length(bounds.extents) + glm::length(sweptBounds.extents);
    const float length = std::min(maxDistance, across);
    Bounds end = sweptBounds;
    end.center += direction * length;
    sweptBounds.Encapsulate(end);
    sweptBounds.extents += ContactDistance;
    std::optional<Contact> nearest;
    ForEachTriangle(entry, sweptBounds, [&](const ConvexShape& triangle) {
        const auto contact = Sweep(mover, direction, nearest ? nearest->distance : maxDistance, triangle);
        if (contact && (!nearest || contact->distance < nearest->distance)) nearest = contact;
    });
    return nearest;
}

/// A ray in collider space; distances along it are in world units.
struct LocalRay {
    Vector3 origin, direction;
};

struct RayHit {
    float distance;
    Vector3 normal;  // in the collider's space
};

std::optional<RayHit> IntersectSides(const LocalRay& ray, const std::vector<Vector4>& sides) {
    float enter = -std::numeric_limits<float>::infinity(), leave = std::numeric_limits<float>::infinity();
    Vector3 normal(0);
    for (const Vector4& side : sides) {
        const float height = glm::dot(Vector3(side), ray.origin) + side.w, speed = glm::dot(Vector3(side), ray.direction);
        if (speed == 0) {
            if (height > 0) return std::nullopt;
            continue;
        }
        const float at = -height / speed;
        if (speed > 0) leave = std::min(leave, at);
        else if (at > enter) enter = at, normal = Vector3(side);
    }
    if (enter < 0 || enter > leave) return std::nullopt;
    return RayHit{enter, normal};
}

std::optional<RayHit> IntersectTriangles(const LocalRay& ray, float maxDistance, btBvhTriangleMeshShape& triangles) {
    struct Nearest final : btTriangleCallback {
        void processTriangle(btVector3* corners, int, int) override {
            const auto at = [&](int i) { return FromBullet(corners[i]); };
            const Vector3 a = at(0), ab = at(1) - a, ac = at(2) - a, normal = glm::cross(ab, ac);
            const float speed = -glm::dot(ray.direction, normal);
            if (speed <= 0) return;  // seen from behind
            const Vector3 from = ray.origin - a, turned = glm::cross(from, ray.direction);
            const float distance = glm::dot(from, normal) / speed, v = glm::dot(ac, turned) / speed, w = -glm::dot(ab, turned) / speed;
            if (distance < 0 || distance > limit || v < 0 || w < 0 || v + w > 1) return;
            limit = distance;
            hit = RayHit{distance, normal};
        }
        LocalRay ray;
        float limit = 0;
        std::optional<RayHit> hit;
    } nearest;
    nearest.ray = ray;
    nearest.limit = maxDistance;
    triangles.performRaycast(&nearest, ToBullet(ray.origin), ToBullet(ray.origin + ray.direction * maxDistance));
    return nearest.hit;
}

}  // namespace

PhysicsWorld::PhysicsWorld() : dynamics(std::make_unique<Engine::Dynamics>()) {}

PhysicsWorld& PhysicsWorld::Get() {
    static auto* world = new PhysicsWorld();
    return *world;
}

void PhysicsWorld::Add(Collider& collider) {
    collider.slot = static_cast<int>(entries.size());
    entries.push_back({&collider, &collider.GetTransform()});
    bounds.push_back({Vector3(0), Vector3(NoExtent)});
    dynamics->Changed(collider);
}

void PhysicsWorld::Remove(Collider& collider) {
    dynamics->Removed(collider, bounds[static_cast<size_t>(collider.slot)]);
    // Deactivating a collider during a contact doesn't raise an exit event.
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

void PhysicsWorld::MarkReshaped(Collider& collider) {
    if (collider.slot < 0) return;
    entries[static_cast<size_t>(collider.slot)].shape = nullptr;
    dynamics->Changed(collider);
}

void PhysicsWorld::Refresh() {
    for (size_t i = 0; i < entries.size(); ++i)
        if (!entries[i].shape || entries[i].changeCount != entries[i].transform->ChangeCount()) Update(i);
}

void PhysicsWorld::Update(size_t index) {
    ColliderEntry& entry = entries[index];
    entry.shape = entry.collider->Shape();
    entry.matrix = entry.transform->LocalToWorld();
    entry.changeCount = entry.transform->ChangeCount();
    entry.moved = true;
    const glm::mat3 axes(entry.matrix);
    const auto& corners = entry.shape->Corners();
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

template <class Test>
const std::vector<PhysicsWorld::Hit>& PhysicsWorld::Collect(const Vector3& from, const Vector3& halfSize, const Vector3& direction,
                                                            float maxDistance, unsigned layers, Test&& test) {
    Refresh();
    hits.clear();
    Vector3 inverse;
    for (int i = 0; i < 3; ++i) inverse[i] = direction[i] == 0 ? 1e30f : 1 / direction[i];
    const Vector3 stretch = glm::abs(inverse), reach = halfSize + ContactDistance;
    for (size_t i = 0; i < bounds.size(); ++i) {
        const Vector3 middle = (bounds[i].center - from) * inverse, half = (bounds[i].extents + reach) * stretch;
        const Vector3 enter = middle - half, leave = middle + half;
        if (std::max({enter.x, enter.y, enter.z, 0.0f}) > std::min({leave.x, leave.y, leave.z, maxDistance})) continue;
        if (!(Layers::MaskOf(entries[i].collider->Owner().Layer()) & layers)) continue;
        if (const std::optional<Contact> contact = test(entries[i], bounds[i])) hits.push_back({*contact, entries[i].collider});
    }
    std::sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) {
        return a.distance != b.distance ? a.distance < b.distance : a.collider->InstanceId() < b.collider->InstanceId();
    });
    return hits;
}

const std::vector<PhysicsWorld::Hit>& PhysicsWorld::Cast(const ConvexShape& mover, const Vector3& direction, float maxDistance,
                                                         unsigned layers) {
    const Bounds around = BoundsOf(mover);
    return Collect(mover.position, around.extents, direction, maxDistance, layers, [&](const ColliderEntry& entry, const Bounds& box) {
        if (entry.shape->GetKind() == ColliderShape::Kind::Triangles) return SweepTriangles(mover, direction, maxDistance, entry, box);
        return Sweep(mover, direction, maxDistance, entry.Convex());
    });
}

const std::vector<PhysicsWorld::Hit>& PhysicsWorld::CastRay(const Vector3& origin, const Vector3& direction, float maxDistance,
                                                            unsigned layers) {
    // Start slightly earlier, to find surfaces that the ray starts on.
    static constexpr float RunUp = 0.01f;
    const Vector3 from = origin - direction * RunUp;
    return Collect(from, Vector3(0), direction, maxDistance + RunUp, layers, [&](const ColliderEntry& entry, const Bounds& box) {
        const Matrix4 toLocal = glm::inverse(entry.matrix);
        const LocalRay ray{TransformPoint(toLocal, from), TransformVector(toLocal, direction)};
        const std::optional<RayHit> hit =
            entry.shape->GetKind() == ColliderShape::Kind::Triangles
                ? IntersectTriangles(ray, std::min(maxDistance + RunUp, glm::length(box.center - from) + glm::length(box.extents)),
                                     entry.shape->Triangles())
                : IntersectSides(ray, entry.shape->Sides());
        if (!hit || hit->distance > maxDistance + RunUp) return std::optional<Contact>();
        const Vector3 normal = hit->normal * glm::mat3(toLocal);  // transforms by the transposed inverse
        const float distance = std::max(0.0f, hit->distance - RunUp);
        return std::optional<Contact>({distance, origin + direction * distance, glm::normalize(normal)});
    });
}

bool PhysicsWorld::Overlap(const ColliderEntry& a, const ColliderEntry& b) const {
    const bool aIsMesh = a.shape->GetKind() == ColliderShape::Kind::Triangles,
               bIsMesh = b.shape->GetKind() == ColliderShape::Kind::Triangles;
    if (aIsMesh && bIsMesh) return false;  // neither has an inside
    if (aIsMesh) return Overlap(b, a);
    if (!bIsMesh) return Measure(a.Convex(), b.Convex()).distance <= 0;
    bool overlaps = false;
    ForEachTriangle(b, BoundsOf(a.Convex()),
                    [&](const ConvexShape& triangle) { overlaps = overlaps || Measure(a.Convex(), triangle).distance <= 0; });
    return overlaps;
}

void PhysicsWorld::Step() {
    Refresh();
    dynamics->Step();
    Refresh();
    ReportTriggers();
}

void PhysicsWorld::ReportTriggers() {
    ++step;
    triggerEvents.clear();
    std::vector<size_t>& triggers = triggerIndices;
    triggers.clear();
    for (size_t i = 0; i < entries.size(); ++i)
        if (entries[i].collider->IsTrigger()) triggers.push_back(i);

    // Only colliders that moved can start or end a contact.
    const auto meet = [&](size_t i, size_t j) {
        if (i == j || !Engine::Overlap(bounds[i], bounds[j])) return;
        const bool isFirst = entries[i].collider->InstanceId() < entries[j].collider->InstanceId();
        Collider &a = *entries[isFirst ? i : j].collider, &b = *entries[isFirst ? j : i].collider;
        if (&a.Owner() == &b.Owner() || a.Ignores(b) || !Overlap(entries[i], entries[j])) return;
        const auto [pair, isNew] = triggerPairs.try_emplace(PairOf(a, b), TriggerPair{&a, &b, step});
        pair->second.seen = step;
        if (isNew) triggerEvents.push_back({pair->first, true, &a, &b});
    };
    for (size_t i = 0; i < entries.size(); ++i) {
        if (!entries[i].moved) continue;
        if (entries[i].collider->IsTrigger())
            for (size_t j = 0; j < entries.size(); ++j) meet(i, j);
        else
            for (size_t j : triggers) meet(i, j);
    }
    const auto hasMoved = [&](const Collider* collider) { return entries[static_cast<size_t>(collider->slot)].moved; };
    std::erase_if(triggerPairs, [&](const auto& each) {
        const TriggerPair& pair = each.second;
        if (pair.seen == step || (!hasMoved(pair.first) && !hasMoved(pair.second))) return false;
        triggerEvents.push_back({each.first, false, pair.first, pair.second});
        return true;
    });
    for (ColliderEntry& entry : entries) entry.moved = false;

    // Exits before entries; the order doesn't depend on which one moved.
    std::sort(triggerEvents.begin(), triggerEvents.end(),
              [](const TriggerEvent& a, const TriggerEvent& b) { return std::pair(a.entered, a.pair) < std::pair(b.entered, b.pair); });
    for (const TriggerEvent& each : triggerEvents) {
        const auto bothAreOn = [&] { return each.first && each.second && each.first->IsRunning() && each.second->IsRunning(); };
        if (bothAreOn()) Physics::NotifyTrigger(*each.first, *each.second, each.entered);
        if (bothAreOn()) Physics::NotifyTrigger(*each.second, *each.first, each.entered);
    }
}

}  // namespace Engine
