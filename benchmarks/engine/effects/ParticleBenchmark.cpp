/*
 * Measures whole frames of a scene whose only object is a particle system, at two emission rates,
 * and reports heap allocations and the final number of particles.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

/// A frame with a steady stream of particles, `rate` per second.
static void ParticleFrame(benchmark::State& state) {
    Statics::ResetAll();
    auto* system = SceneObject::Create("effect")->AddComponent<ParticleSystem>(false);
    system->loops = true;
    system->rate = static_cast<float>(state.range(0));
    system->gravity = 10;
    system->sizeOverLife = Curve::EaseInOut(0, 1, 1, 0);
    // Enabled only now, when all settings are made.
    system->SetEnabled(true);
    // Runs 1.5 seconds first, enough for about 150 particles at a rate of 100, so that measuring
    // doesn't begin with an empty system.
    for (int i = 0; i < 90; ++i) FrameLoop::Run(1.0 / 60);
    const size_t before = AllocationCount();
    for (auto _ : state) FrameLoop::Run(1.0 / 60);
    ReportAllocations(state, before);
    state.counters["particles"] = static_cast<double>(system->Count());
}
BENCHMARK(ParticleFrame)->ArgName("rate")->Arg(100)->Arg(1000)->Unit(benchmark::kMicrosecond);
