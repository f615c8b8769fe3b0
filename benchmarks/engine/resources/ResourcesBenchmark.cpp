#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/render/Material.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build
#include "engine/scene/Scene.h"

using namespace Engine;

/// What every use of a loaded asset costs, since callers ask anew each time.
static void ResourcesCachedLoad(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content"});
    Resources::Load<Material>("Materials/Wood");
    const size_t before = AllocationCount();
    for (auto _ : state) benchmark::DoNotOptimize(Resources::Load<Material>("Materials/Wood"));
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
}
BENCHMARK(ResourcesCachedLoad);

/// Making and ending a button: four components on three objects.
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
