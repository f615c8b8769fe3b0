#pragma once
#include <memory>
#include <unordered_map>

#include "engine/physics/ConvexShape.h"
#include "engine/physics/Physics.h"

namespace Engine {

class Dynamics;

/// All active colliders in world space, for casts, triggers and the simulation. Internal: use Physics instead.
class PhysicsWorld {
public:
    static PhysicsWorld& Get();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    /// Must be called when anything but the collider's transform changes.
    void MarkChanged(Collider& collider);
    /// Updates the entries of all colliders that have moved or changed since the last call.
    void Refresh();
    /// Runs one physics step: simulates the rigid bodies, then reports triggers.
    void Step();

    struct Hit : Contact {
        Collider* collider;
    };
    /// These return every collider hit, nearest first. The list is reused by the next cast.
    const std::vector<Hit>& Cast(const ConvexShape& mover, const Vector3& direction, float maxDistance, unsigned layers);
    const std::vector<Hit>& CastRay(const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers);

    struct ColliderEntry {
        Collider* collider = nullptr;
        const Transform* transform = nullptr;
        const ColliderShape* shape = nullptr;  // null if outdated
        unsigned transformVersion = 0;         // when `matrix` was read
        bool moved = true;                     // since the last step
        Matrix4 matrix;
        std::vector<Vector3> corners;  // in world space; convex shapes only

        ConvexShape Convex() const { return {corners.data(), static_cast<int>(corners.size())}; }
    };
    std::vector<ColliderEntry> entries;
    std::vector<Bounds> bounds;  // parallel to `entries`; contiguous, since every cast checks them all

    Engine::Dynamics& Dynamics() { return *dynamics; }

private:
    PhysicsWorld();

    void Update(size_t index);
    /// Collects what test(entry, bounds) returns for colliders whose bounds touch the moving box.
    template <class Test>
    const std::vector<Hit>& Collect(const Vector3& from, const Vector3& halfSize, const Vector3& direction, float maxDistance,
                                    unsigned layers, Test&& test);
    bool Overlap(const ColliderEntry& a, const ColliderEntry& b) const;
    void ReportTriggers();

    struct TriggerPair {
        Collider *first, *second;  // sorted by instance id
        unsigned lastSeen;         // the last step that found them overlapping
    };
    std::unordered_map<uint64_t, TriggerPair> triggerPairs;  // that overlap
    /// An event to report.
    struct TriggerEvent {
        uint64_t pair;
        bool entered;
        Ref<Collider> first, second;
    };
    std::vector<TriggerEvent> triggerEvents;  // of the current step
    unsigned step = 0;
    std::vector<Hit> hits;               // reused to avoid allocations
    std::vector<size_t> triggerIndices;  // likewise
    std::unique_ptr<Engine::Dynamics> dynamics;
};

}  // namespace Engine
