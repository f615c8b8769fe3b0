#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"

/// From the start of the program to the first level, everything read from its files.
static void Boot(benchmark::State& state) {
    for (auto _ : state) {
        Resources::UnloadAll();
        const auto application = StartGame();
    }
}
BENCHMARK(Boot)->Unit(benchmark::kMillisecond)->MinTime(1);

/// The old level goes and the next one comes, as between two levels.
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
