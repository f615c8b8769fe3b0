/*
 * Measures the geometry work behind grinding and breaking: slicing a mesh again and again, loading
 * mesh recipes, and fracturing a target. The slicing benchmark builds a log in code and keeps
 * cutting the result of the previous cut, so its cost depends on how the mesh develops. The other
 * two load meshes from the content folder. Slicing and fracturing measure time by hand, so that
 * restoring or creating their objects is left out.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/cutting/FractureGeometry.h"
#include "engine/cutting/Sliceable.h"
#include "engine/physics/Collider.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build
#include "engine/physics/BoxCollider.h"
#include "engine/recipes/Lathe.h"
#include "engine/recipes/MeshRecipe.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Scene.h"

using namespace Engine;

/// Discards the part that is cut off, like grindables do.
class KeepsNegativeSide : public Component, public ISlicedObjectHandler {
    void ObjectSliced(SceneObject&, SceneObject*, SceneObject*) override {}
    bool NeedsPositive() const override { return false; }
    REFLECT(KeepsNegativeSide, Component)
};

/// One cut at the grinder, with the cut face, mesh, collider and volume. The object
/// spins and tilts as in the game, for 500 cuts; "late_us" is the average of the last hundred.
static void SlicerCut(benchmark::State& state) {
    MeshRecipe mesh;
    auto log = std::make_shared<Lathe>();
    log->profile = {{0.45f, 0}, {0.49f, -0.06f}, {0.5f, -0.5f}, {0.47f, -1.3f}, {0.54f, -2.8f}, {0.48f, -3}};
    log->ridges.count = 7;
    // A ring of the lathe has two triangles per side, so sides and step are chosen to give about
    // the requested number. For 2000, the root of 1140 gives 33 sides, and 2000 / 33 / 2 gives
    // about 30 rings, which are 0.099 apart on a length of 3.
    log->sides = static_cast<int>(std::sqrt(static_cast<double>(state.range(0)) * 0.57));
    log->step = 3.0f / (static_cast<float>(state.range(0)) / static_cast<float>(log->sides) / 2);
    mesh.parts = {log};
    mesh.Build();

    SceneObject* object = SceneObject::Create("Log");
    auto* renderer = object->AddComponent<MeshRenderer>();
    renderer->SetMesh(&mesh);
    object->AddComponent<BoxCollider>();
    object->AddComponent<KeepsNegativeSide>();
    auto* sliceable = object->AddComponent<Sliceable>();
    const auto inside = std::make_shared<Material>();
    // Only a plain pointer is passed on, so the shared pointer above has to live as long as the
    // object is cut.
    sliceable->sliceMaterial = inside.get();
    // Starts at the limit, so that the first iteration sets up the log like every later round.
    int frame = 500;
    size_t allocations = 0, late = 0;
    double lateTime = 0, worst = 0;
    for (auto _ : state) {
        if (frame == 500) {
            frame = 0;
            // Goes back to the whole log after 500 cuts. The first slice just below its top is
            // made before the clock starts, so it isn't part of any measured cut.
            renderer->SetMesh(&mesh);
            sliceable->Slice(Plane(Up, {0, -0.01f, 0}), {});
        }
        // The tilt grows from 5 to 54.9 degrees within a round.
        const float tilt = 5 + 0.1f * static_cast<float>(frame);
        // Tilts the upward normal first and then turns it around the vertical axis, by 24.37
        // degrees more for each cut. In the other order, the turn would have no effect on a normal
        // that points straight up.
        const Vector3 normal = AngleAxis(24.37f * static_cast<float>(frame), Up) * (AngleAxis(tilt, Right) * Up);
        // The plane sinks by 0.0012 per cut, from -0.03 to about -0.63, so each cut goes a little
        // deeper into what the last one left.
        const Plane plane(normal, {0, -0.0012f * static_cast<float>(frame) - 0.03f, 0});
        const size_t before = AllocationCount();
        const auto start = std::chrono::steady_clock::now();
        sliceable->Slice(plane, {});
        // Asking for the volume inside the measured time includes its cost, and DoNotOptimize
        // keeps the unused result from being removed.
        benchmark::DoNotOptimize(renderer->SharedMesh()->Volume());
        const double time = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        state.SetIterationTime(time);
        // The first 60 cuts of a round are left out as warm-up. The sum is reported as a total,
        // not per cut.
        if (frame >= 60) allocations += AllocationCount() - before;
        // Cuts 400 to 499 of each round. The 2000 iterations make four rounds, so 400 cuts are
        // averaged.
        if (frame >= 400) lateTime += time, ++late;
        worst = std::max(worst, time);
        ++frame;
    }
    state.counters["triangles"] = static_cast<double>(mesh.TriangleCount());
    // The lower limit of 1 avoids dividing by zero if no round gets as far as cut 400.
    state.counters["late_us"] = lateTime * 1e6 / static_cast<double>(std::max<size_t>(late, 1));
    state.counters["late_triangles"] = static_cast<double>(renderer->SharedMesh()->TriangleCount());
    state.counters["allocations"] = static_cast<double>(allocations);
    // The renderer was given a pointer to the local recipe, so the object has to go before this
    // function returns.
    DestroyNow(object);
    Scene::RunDestroys();
}
BENCHMARK(SlicerCut)->Arg(2000)->Arg(8000)->Arg(20000)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(2000);

/// Loads a mesh recipe, including ambient occlusion.
static void MeshRecipeLoad(benchmark::State& state, const char* path) {
    Resources::SetFolders({SOURCE_DIR "/content"});
    for (auto _ : state) {
        benchmark::DoNotOptimize(Resources::Load<Mesh>(path));
        // Without this, later iterations could get the mesh that is already loaded.
        Resources::Unload(path);
    }
}
// Measures elapsed time instead of the main thread's processor time, so waiting for the disk or
// for other threads counts as well.
BENCHMARK_CAPTURE(MeshRecipeLoad, Log, "Meshes/Grindables/Log")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(MeshRecipeLoad, Bone, "Meshes/Grindables/Bone")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(MeshRecipeLoad, Rocket, "Meshes/Grindables/Rocket")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(MeshRecipeLoad, PiggyBank, "Meshes/Targets/Common_PiggyBank")->Unit(benchmark::kMillisecond)->UseRealTime();

/// Breaks a target whose pieces are already cached.
static void FractureTarget(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content"});
    auto* vase = Resources::Load<Mesh>("Meshes/Targets/Common_Vase_Red");
    for (auto _ : state) {
        SceneObject* target = SceneObject::Create("Vase");
        target->AddComponent<MeshRenderer>()->SetMesh(vase);
        target->AddComponent<BoxCollider>();
        auto* geometry = target->AddComponent<FractureGeometry>();
        // Runs once in the whole process, with the first target. The static variable keeps the
        // result alive, so that the measured call finds the pieces cached.
        static const auto first = geometry->Fracture();
        const auto start = std::chrono::steady_clock::now();
        const auto result = geometry->Fracture();
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        state.counters["pieces"] = result->root->GetTransform().ChildCount();
        // Removes the target after each iteration, outside the measured time, so that the scene
        // doesn't fill up.
        DestroyNow(target);
        Scene::RunDestroys();
    }
}
BENCHMARK(FractureTarget)->UseManualTime()->Unit(benchmark::kMicrosecond);
