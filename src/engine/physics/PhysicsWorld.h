#pragma once
#include <memory>
#include <unordered_map>

#include "engine/physics/ConvexShape.h"
#include "engine/physics/Physics.h"

namespace Engine {

class Dynamics;

/// The active colliders with their world-space
/// state and contacts. Internal to this folder.
class PhysicsWorld {
public:
    static PhysicsWorld& Get();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void MarkReshaped(Collider& collider);
    /// Updates colliders that moved or changed their shape since the last call.
    void Refresh();
    /// One physics step: first bodies fall, then triggers are reported.
    void Step();

    /// Every collider that the solid hits on its way, nearest first.
    struct Hit : Contact {
        Collider* collider;
    };
    const std::vector<Hit>& Cast(const ConvexShape& mover, const Vector3& direction, float maxDistance, unsigned layers);
    const std::vector<Hit>& CastRay(const Vector3& origin, const Vector3& direction, float maxDistance, unsigned layers);

    struct ColliderEntry {
        Collider* collider = nullptr;
        const Transform* transform = nullptr;
        const ColliderShape* shape = nullptr;  // null until requested
        unsigned changeCount = 0;
        bool moved = true;  // since the last step
        Matrix4 matrix;
        std::vector<Vector3> corners;  // in world space; convex shapes only

        ConvexShape Convex() const { return {corners.data(), static_cast<int>(corners.size())}; }
    };
    std::vector<ColliderEntry> entries;
    std::vector<Bounds> bounds;  // parallel to `entries`, kept apart for speed

    Engine::Dynamics& Dynamics() { return *dynamics; }

private:
    PhysicsWorld();

    void Update(size_t index);
    template <class Test>
    const std::vector<Hit>& Collect(const Vector3& from, const Vector3& halfSize, const Vector3& direction, float maxDistance,
                                    unsigned layers, Test&& test);
    bool Overlap(const ColliderEntry& a, const ColliderEntry& b) const;
    void ReportTriggers();

    struct TriggerPair {
        Collider *first, *second;  // sorted by instance id
        unsigned seen;
    };
    std::unordered_map<uint64_t, TriggerPair> triggerPairs;
    /// A trigger event to report.
    struct TriggerEvent {
        uint64_t pair;
        bool entered;
        Ref<Collider> first, second;
    };
    std::vector<TriggerEvent> triggerEvents;  // in the last step
    unsigned step = 0;
    std::vector<Hit> hits;               // reused to avoid allocations
    std::vector<size_t> triggerIndices;  // likewise
    std::unique_ptr<Engine::Dynamics> dynamics;
};

}  // namespace Engine
