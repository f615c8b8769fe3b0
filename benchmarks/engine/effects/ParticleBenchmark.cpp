#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

/// A steady stream of that many particles per second.
static void Particles_Frame(benchmark::State& state) {
    Statics::ResetAll();
    auto* system = SceneObject::Create("effect")->AddComponent<ParticleSystem>(false);
    system->loops = true;
    system->rate = static_cast<float>(state.range(0));
    system->gravity = 10;
    system->sizeOverLife = Curve::EaseInOut(0, 1, 1, 0);
    system->SetEnabled(true);
    for (int i = 0; i < 90; ++i) FrameLoop::Run(1.0 / 60);
    const size_t before = AllocationCount();
    for (auto _ : state) FrameLoop::Run(1.0 / 60);
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
    state.counters["particles"] = static_cast<double>(system->Count());
}
BENCHMARK(Particles_Frame)->Arg(100)->Arg(1000)->Unit(benchmark::kMicrosecond);
