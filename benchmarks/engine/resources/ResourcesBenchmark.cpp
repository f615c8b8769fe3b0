#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/render/Material.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build
#include "engine/scene/Scene.h"

using namespace Engine;

/// Load() of an asset that is already loaded. Callers do this every time they need one.
static void ResourcesCachedLoad(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content"});
    Resources::Load<Material>("Materials/Wood");
    const size_t before = AllocationCount();
    for (auto _ : state) benchmark::DoNotOptimize(Resources::Load<Material>("Materials/Wood"));
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
}
BENCHMARK(ResourcesCachedLoad);

/// Creates and destroys a button: four components on three objects.
static void ResourcesInstantiate(benchmark::State& state) {
    Statics::ResetAll();
    Resources::SetFolders({SOURCE_DIR "/content"});
    auto* original = Resources::Load<SceneObject>("Prefabs/UI/Button");
    for (auto _ : state) {
        DestroyNow(Instantiate(original));
        Scene::RunDestroys();
    }
}
BENCHMARK(ResourcesInstantiate)->Unit(benchmark::kMicrosecond);
