#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/tween/Tweens.h"

using namespace Engine;

namespace {

/// As many objects, each with a tween of one of the common kinds.
std::vector<Transform*> Start(int count) {
    Statics::ResetAll();
    std::vector<Transform*> things;
    for (int i = 0; i < count; ++i) {
        Transform* thing = things.emplace_back(&SceneObject::Create("thing")->GetTransform());
        if (i % 4 == 0) Tweens::Move(thing, {1, 2, 3}, 1e6f);
        if (i % 4 == 1) Tweens::Scale(thing, 2, 0.5f).SetLoops(-1, LoopType::Yoyo).SetEase(Ease::OutBack);
        if (i % 4 == 2) Tweens::Turn(thing, {0, 360, 0}, 1).SetLoops(-1);
        if (i % 4 == 3) Tweens::Sequence().Append(Tweens::Scale(thing, 2, 0.4f)).Append(Tweens::Scale(thing, 1, 0.4f)).SetLoops(-1);
    }
    return things;
}

}  // namespace

static void Tween_Frame(benchmark::State& state) {
    Start(static_cast<int>(state.range(0)));
    Time::BeginFrame(1.0 / 60);
    TweenList::Run(false);
    const size_t before = AllocationCount();
    for (auto _ : state) TweenList::Run(false);
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
}
BENCHMARK(Tween_Frame)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

static void Tween_KillAmong1000(benchmark::State& state) {
    const std::vector<Transform*> things = Start(1000);
    size_t next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(Tweens::Kill(things[next++ % things.size()]));
}
BENCHMARK(Tween_KillAmong1000);

/// What a bar does nearly every frame: the old one ends, a new one begins.
static void Tween_Restart(benchmark::State& state) {
    Transform* thing = Start(1).front();
    Time::BeginFrame(1.0 / 60);
    const auto restart = [&] {
        Tweens::Kill(thing);
        Tweens::Scale(thing, 2, 0.1f).SetId(thing);
        TweenList::Run(false);
    };
    for (int i = 0; i < 100; ++i) restart();
    const size_t before = AllocationCount();
    for (auto _ : state) restart();
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
}
BENCHMARK(Tween_Restart);
