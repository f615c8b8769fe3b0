/*
 * Times small operations of the framework that run often: looking up a service, running a frame
 * with waiting calls, raising and dispatching events, and logging. Each benchmark does its setup
 * before the loop, so registering and subscribing aren't timed. The arguments vary the number of
 * scheduled calls or handlers, and zero gives the base cost to subtract.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "framework/Services.h"
#include "framework/events/EventDispatcher.h"
#include "framework/log/CustomDebug.h"
#include "framework/scheduler/Scheduler.h"

using namespace Engine;
using namespace Modules::General;

namespace {

struct IClock {
    virtual ~IClock() = default;
};
struct Clock : Object, IClock {};

void GetExistingSingleton(benchmark::State& state) {
    ServiceContainer container;
    ServiceDescriptorExtensions::AddSingletonService<Clock, IClock>(container);
    for (auto _ : state) benchmark::DoNotOptimize(container.GetService<IClock>());
}
BENCHMARK(GetExistingSingleton);

/// A frame in which all scheduled calls are still waiting. Without any, it shows what the rest of a frame takes.
void SchedulerFrame(benchmark::State& state) {
    Scene::Clear();
    Object target;
    IScheduler& scheduler = *SceneObject::Create("Scheduler")->AddComponent<Scheduler>();
    // With a delay of 1e9 seconds and frames of 0.01 seconds, a call would come due after 1e11
    // frames, far beyond any run.
    for (int i = 0; i < state.range(0); ++i)
        scheduler.CallMethodWithDelay(
            &target, [] {}, 1e9f);
    // Takes the work of a first frame out of the measurement.
    FrameLoop::Run(0.01);
    for (auto _ : state) FrameLoop::Run(0.01);
    Scene::Clear();
}
BENCHMARK(SchedulerFrame)->ArgName("calls")->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);

void RaiseEvent(benchmark::State& state) {
    Event<float> event;
    int calls = 0;
    for (int i = 0; i < state.range(0); ++i) event.Add([&](float) { ++calls; });
    for (auto _ : state) event.Raise(1);
    // Uses the count, so that the compiler can't drop the handlers' work.
    benchmark::DoNotOptimize(calls);
}
BENCHMARK(RaiseEvent)->ArgName("handlers")->Arg(0)->Arg(10);

struct Hit : IEvent {};

void DispatchEvent(benchmark::State& state) {
    int calls = 0;
    std::vector<SubscriptionTokenPtr> tokens;
    for (int i = 0; i < 10; ++i) tokens.push_back(EventDispatcher::Subscribe<Hit>([&](const Hit&) { ++calls; }));
    for (auto _ : state) EventDispatcher::Dispatch(Hit());
    // The handlers refer to the local variable calls, and the dispatcher outlives this function,
    // so they have to be removed before it returns.
    for (const SubscriptionTokenPtr& token : tokens) EventDispatcher::Unsubscribe(token);
    benchmark::DoNotOptimize(calls);
}
BENCHMARK(DispatchEvent);

void LogWhenDisabled(benchmark::State& state) {
    int number = 0;
    for (auto _ : state) CustomDebug::LogFormat("Number {}", ++number);
}
BENCHMARK(LogWhenDisabled);

}  // namespace
