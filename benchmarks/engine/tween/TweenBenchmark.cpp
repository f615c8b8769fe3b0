/*
 * Times the tween system: a frame with many running tweens, killing the tweens of one target, and
 * replacing a tween. Start() resets the statics and creates the targets with their tweens. The
 * frame time is set once before the loops, which then call TweenList::Run directly instead of
 * running a whole frame.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/tween/Tweens.h"

using namespace Engine;

namespace {

/// Creates that many objects, each with a typical tween.
std::vector<Transform*> Start(int count) {
    Statics::ResetAll();
    std::vector<Transform*> targets;
    for (int i = 0; i < count; ++i) {
        Transform* target = targets.emplace_back(&SceneObject::Create("target")->GetTransform());
        // The four kinds take turns, so 300 objects get 75 of each. They are meant to outlast the
        // benchmark: the move has a huge duration, and the others loop without end (-1).
        if (i % 4 == 0) Tweens::Move(target, {1, 2, 3}, 1e6f);
        if (i % 4 == 1) Tweens::Scale(target, 2, 0.5f).SetLoops(-1, LoopType::Yoyo).SetEase(Ease::OutBack);
        if (i % 4 == 2) Tweens::RotateBy(target, {0, 360, 0}, 1).SetLoops(-1);
        if (i % 4 == 3) Tweens::Sequence().Append(Tweens::Scale(target, 2, 0.4f)).Append(Tweens::Scale(target, 1, 0.4f)).SetLoops(-1);
    }
    return targets;
}

}  // namespace

static void TweenFrame(benchmark::State& state) {
    Start(static_cast<int>(state.range(0)));
    Time::BeginFrame(1.0 / 60);
    // One run before counting, so that allocations of a first run are left out.
    TweenList::Run(false);
    const size_t before = AllocationCount();
    for (auto _ : state) TweenList::Run(false);
    ReportAllocations(state, before);
}
BENCHMARK(TweenFrame)->ArgName("tweens")->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

static void TweenKillAmong1000(benchmark::State& state) {
    const std::vector<Transform*> targets = Start(1000);
    size_t next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(Tweens::Kill(targets[next++ % targets.size()]));
}
BENCHMARK(TweenKillAmong1000);

/// What a progress bar does nearly every frame: it replaces its running tween.
static void TweenRestart(benchmark::State& state) {
    Transform* target = Start(1).front();
    Time::BeginFrame(1.0 / 60);
    // Kills the old tween before it starts the new one, so that two tweens don't drive the same
    // scale.
    const auto restart = [&] {
        Tweens::Kill(target);
        Tweens::Scale(target, 2, 0.1f).SetId(target);
        TweenList::Run(false);
    };
    // Lets storage that grows on first use reach its lasting size before allocations are counted.
    for (int i = 0; i < 100; ++i) restart();
    const size_t before = AllocationCount();
    for (auto _ : state) restart();
    ReportAllocations(state, before);
}
BENCHMARK(TweenRestart);
