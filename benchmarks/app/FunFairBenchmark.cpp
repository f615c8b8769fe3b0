#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/render/Graphics.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "game/DataHub.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/FunFairVisualService.h"
#include "meta/DecorObject.h"

static void BuildAll() {
    IFunFairUnlockService& unlocks = ServicesHub::Instance().FunFairUnlockService();
    const Data::FunFairData& data = *Data::DataHub::Instance().FunFair();
    for (const std::string& location : data.AllLocationIds()) unlocks.UnlockLocation(location);
    for (const Data::ItemData& item : data.ItemsUnlockOrder()) unlocks.UnlockItem(item.Id(), "01");
}

/// The first time after a level, when the files were read during its result, and every time after that.
static void OpenFunFair(benchmark::State& state) {
    const bool isFirst = state.range(0) == 0;
    std::unique_ptr<Application> application;
    for (auto _ : state) {
        state.PauseTiming();
        if (isFirst || !application) {
            application = nullptr;
            application = StartGame();
            BuildAll();
            for (const char* folder : {"Prefabs/VFX/FunFair", "Prefabs/FunFair", "Textures/FunFair", "Meshes/FunFair"})
                for (const std::string& path : Resources::List(folder)) Resources::Load<Object>(path);
            Resources::Load<SceneObject>("Prefabs/Gui/Screens/Gui_Screens_FunFair");
        }
        IFunFairVisualService& fair = ServicesHub::Instance().FunFairVisualService();
        if (!isFirst) {
            fair.StartFreeLook();
            application->Step(1.0 / 60);
            fair.HideFunFair();
            application->Step(1.0 / 60);
        }
        state.ResumeTiming();
        fair.StartFreeLook();
        application->Step(1.0 / 60);
        state.PauseTiming();
        fair.HideFunFair();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenFunFair)->Arg(0)->Arg(1)->ArgName("again")->Unit(benchmark::kMillisecond)->Iterations(10);

/// All that the processor does for one frame of the whole park, the card's driver left out.
static void FunFairFrame(benchmark::State& state) {
    const auto application = StartGame();
    BuildAll();
    ServicesHub::Instance().FunFairVisualService().StartFreeLook();
    application->Step(1.0 / 60);
    auto& statistics = Painter::Get().statistics;
    const bool hasPictures = Graphics::Start(false);
    int frames = 0;
    for (auto _ : state) {
        const auto begin = std::chrono::steady_clock::now();
        application->Step(1.0 / 60);
        double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        if (hasPictures && frames++ < 20) {
            statistics = {};
            int width = 0, height = 0;
            Graphics::Picture(width, height);
        }
        took += statistics.preparing;
        state.SetIterationTime(took);
    }
    state.counters["draws"] = statistics.draws;
    state.counters["triangles"] = statistics.triangles;
}
BENCHMARK(FunFairFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);
