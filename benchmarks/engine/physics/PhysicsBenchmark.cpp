/*
 * Measures physics queries against a fixed set of colliders, and whole frames with moving bodies.
 * The three query benchmarks share BuildGallery, and write their hits to arrays on the stack. Each
 * benchmark resets all static state before and after, since colliders left by one would change the
 * results of the next. Allocations are counted only after the scene is built.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

namespace {

SceneObject* AddBox(const Vector3& position, const Vector3& size) {
    SceneObject* object = SceneObject::Create("box");
    object->GetTransform().SetPosition(position);
    object->AddComponent<BoxCollider>()->SetBox(Vector3(0), size);
    return object;
}

/// 300 colliders: boxes, and convex hulls like those of targets.
void BuildGallery() {
    Statics::ResetAll();
    std::vector<Vector3> corners;
    // Two rings of 24 points, 15 degrees apart, form a prism of radius 1 and height 2. Point 30 is
    // the seventh of the upper ring, at 90 degrees: (0, 1, 1).
    for (int i = 0; i < 48; ++i) {
        const float angle = static_cast<float>(i % 24) * Pi / 12;
        corners.emplace_back(std::cos(angle), i < 24 ? -1 : 1, std::sin(angle));
    }
    for (int i = 0; i < 300; ++i) {
        // Ten columns and 30 rows, 3 apart, so boxes of size 2 leave gaps of 1. Number 37 is at x
        // = 6 and z = -12; the last row is at z = -90.
        SceneObject* object = AddBox({static_cast<float>(i % 10) * 3 - 15, 0, -3 - static_cast<float>(i / 10) * 3}, Vector3(2));
        // Every second box gets the hull as its shape, so queries meet both kinds.
        if (i % 2) object->GetComponent<Collider>()->SetHull(corners);
    }
    Physics::Raycast({0, 0, 0}, Forward);  // the first query creates the shapes
}

void PhysicsRaycast(benchmark::State& state) {
    BuildGallery();
    std::array<RaycastHit, 64> hits;
    const size_t before = AllocationCount();
    // The ray runs along the rows and drifts sideways, from x = 0.3 to 2.1 at the last row.
    for (auto _ : state) benchmark::DoNotOptimize(Physics::Raycast(hits, {0.3f, 0, 0}, {0.02f, 0, -1}));
    ReportAllocations(state, before);
    Statics::ResetAll();
}
BENCHMARK(PhysicsRaycast);

/// One step of a projectile.
void PhysicsSphereCast(benchmark::State& state) {
    BuildGallery();
    std::array<RaycastHit, 64> hits;
    float z = 0;
    const size_t before = AllocationCount();
    for (auto _ : state) {
        benchmark::DoNotOptimize(Physics::SphereCast(hits, {0.3f, 0, z}, 0.5f, {0, 0, -1}, 0.5f));
        // Moves the start one unit further each time, down to -91, and then begins again at 0.
        // This spreads the casts over the whole gallery instead of repeating one place.
        z = z < -90 ? 0 : z - 1;
    }
    ReportAllocations(state, before);
    Statics::ResetAll();
}
BENCHMARK(PhysicsSphereCast);

/// The grinder's contact query, with two hulls that are cut and rotated every frame.
void PhysicsGrinderContact(benchmark::State& state) {
    BuildGallery();
    std::vector<Vector3> corners;
    for (int i = 0; i < 26; ++i) corners.emplace_back(std::cos(i), i % 2 ? -1 : 1, std::sin(i));
    SceneObject* parts[] = {AddBox({0, 5, 0}, Vector3(1)), AddBox({0, 3, 0}, Vector3(1))};
    std::array<RaycastHit, 20> hits;
    const size_t before = AllocationCount();
    for (auto _ : state) {
        for (SceneObject* part : parts) {
            // Turning the part and setting its hull again in every iteration makes the query work
            // with changed shapes, as after a cut. Both are part of the measured time.
            part->GetTransform().Rotate({0, 24, 0});
            part->GetComponent<Collider>()->SetHull(corners);
        }
        // Casts downwards from y = 9, towards the parts at 5 and 3.
        benchmark::DoNotOptimize(Physics::BoxCast(hits, {0, 9, 0}, {0.2f, 1.2f, 0.2f}, {0, -1, 0}));
    }
    ReportAllocations(state, before);
    Statics::ResetAll();
}
BENCHMARK(PhysicsGrinderContact);

/// A frame with 200 pieces on the floor. Once a second, `awake` of them are thrown up.
void PhysicsPieces(benchmark::State& state) {
    Statics::ResetAll();
    Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
    // The floor is 2 thick with its center at -1, so its top is at 0.
    AddBox({0, -1, 0}, {200, 2, 200});
    std::vector<Rigidbody*> bodies;
    for (int i = 0; i < 200; ++i) {
        // A grid of 20 by 10 pieces with gaps between them. Number 45 is at x = 6 and z = 2.4.
        // Their undersides are at 0.75, so they first fall to the floor.
        SceneObject* piece = AddBox({static_cast<float>(i % 20) * 1.2f, 1, static_cast<float>(i / 20) * 1.2f}, {0.8f, 0.5f, 0.6f});
        bodies.push_back(piece->AddComponent<Rigidbody>());
    }
    // Ten seconds let the pieces settle before measuring, so that with 0 awake the frames show the
    // cost of pieces left alone.
    for (int i = 0; i < 600; ++i) FrameLoop::Run(1.0 / 60);
    int frame = 0;
    const size_t before = AllocationCount();
    for (auto _ : state) {
        // True in frames 0, 60, 120 and so on. The argument must not exceed the 200 bodies,
        // because it is used as the limit of their index.
        if (frame++ % 60 == 0)
            for (size_t i = 0; i < static_cast<size_t>(state.range(0)); ++i) bodies[i]->SetVelocity({0, 5, 0});
        FrameLoop::Run(1.0 / 60);
    }
    ReportAllocations(state, before);
    Statics::ResetAll();
}
BENCHMARK(PhysicsPieces)->ArgName("awake")->Arg(0)->Arg(1)->Arg(200);

}  // namespace
