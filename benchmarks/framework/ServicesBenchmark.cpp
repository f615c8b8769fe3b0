#include <benchmark/benchmark.h>

#include "engine/scene/FrameLoop.h"
#include "framework/Services.h"
#include "framework/scheduler/Scheduler.h"

using namespace Engine;
using namespace Modules::General;

namespace {

struct IClock {
    virtual ~IClock() = default;
};
struct Clock : Object, IClock {};

void FindBuiltSingleton(benchmark::State& state) {
    ServiceContainer container;
    ServiceDescriptorExtensions::AddSingletonService<Clock, IClock>(container);
    for (auto _ : state) benchmark::DoNotOptimize(container.GetService<IClock>());
}
BENCHMARK(FindBuiltSingleton);

/// The scheduler's part of a frame: the same frame with and without 1,000 tasks that wait.
void FrameWithWaitingTasks(benchmark::State& state) {
    Scene::Clear();
    Object target;
    IScheduler& scheduler = *SceneObject::Create("Scheduler")->AddComponent<Scheduler>();
    for (int i = 0; i < state.range(0); ++i)
        scheduler.CallMethodWithDelay(
            &target, [] {}, 1e9f);
    FrameLoop::Run(0.01);
    for (auto _ : state) FrameLoop::Run(0.01);
    Scene::Clear();
}
BENCHMARK(FrameWithWaitingTasks)->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
