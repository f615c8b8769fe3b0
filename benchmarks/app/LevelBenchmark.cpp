#include <benchmark/benchmark.h>

#include "app/Application.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/levels/LevelService.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

static std::unique_ptr<Application> Start() {
    Statics::ResetAll();
    Time::Drive({});
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    Application::Options options;
    options.dataFolder = std::filesystem::temp_directory_path() / "mirovane_benchmark";
    options.seed = 1;
    auto application = std::make_unique<Application>(options);
    while (GameManager::Instance()->GameState() != GameStateType::Grinding) application->Step(1.0 / 60);
    return application;
}

/// From the start of the program to the first level, everything read from its files.
static void Boot(benchmark::State& state) {
    for (auto _ : state) {
        Resources::UnloadAll();
        const auto application = Start();
    }
}
BENCHMARK(Boot)->Unit(benchmark::kMillisecond)->MinTime(1);

/// The old level goes and the next one comes, as between two levels.
static void RestartLevel(benchmark::State& state) {
    const auto application = Start();
    int number = 0;
    for (auto _ : state) {
        Modules::General::CustomPrefStore::SetInt("current_level", number++ % 30 + 1);
        LevelServiceExtension::Restart(ServicesHub::Instance().LevelService());
        application->Step(1.0 / 60);
    }
}
BENCHMARK(RestartLevel)->Unit(benchmark::kMillisecond)->MinTime(1);
