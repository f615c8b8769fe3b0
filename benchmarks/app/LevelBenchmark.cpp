#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"

/// From program start to the first level, with all assets loaded from disk.
static void Boot(benchmark::State& state) {
    for (auto _ : state) {
        Resources::UnloadAll();
        const auto application = StartGame();
    }
}
BENCHMARK(Boot)->Unit(benchmark::kMillisecond)->MinTime(1);

/// Replaces a level with the next one.
static void RestartLevel(benchmark::State& state) {
    const auto application = StartGame();
    int number = 0;
    for (auto _ : state) {
        Modules::General::CustomPrefStore::SetInt("current_level", number++ % 30 + 1);
        LevelServiceExtension::Restart(ServicesHub::Instance().LevelService());
        application->Step(1.0 / 60);
    }
}
BENCHMARK(RestartLevel)->Unit(benchmark::kMillisecond)->MinTime(1);
