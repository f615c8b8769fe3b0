/*
 * Measures how smoothly the fun fair opens, and what a frame costs that shows it completely built.
 * Both benchmarks start a game with StartGame and unlock the content with BuildAll. The first
 * switches between the level and the fair, and keeps the longest frame of each phase. The second
 * fixes the camera and times single frames, adding the processor time that Painter records for
 * drawing to the time of the game's step.
 */
#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/render/Graphics.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "game/DataHub.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/FunFairVisualService.h"
#include "game/fair/TrophiesService.h"
#include "meta/DecorObject.h"

// Unlocks the locations first and then the items, each item in its variant "01". The services come
// from the running game, so StartGame must have been called before.
static void BuildAll() {
    IFunFairUnlockService& unlocks = ServicesHub::Instance().FunFairUnlockService();
    const Data::FunFairData& data = *Data::DataHub::Instance().FunFair();
    for (const std::string& location : data.AllLocationIds()) unlocks.UnlockLocation(location);
    for (const Data::ItemData& item : data.ItemsUnlockOrder()) unlocks.UnlockItem(item.Id(), "01");
}

/// The longest frame while the fun fair is preloaded, when it first opens, and when it opens again. The argument is the
/// time between the start of the level and the first opening, in seconds.
static void OpenFunFair(benchmark::State& state) {
    // Sums over all rounds, which the counters below divide by the number of rounds. Longest
    // frames of 10, 20 and 30 ms in three rounds give 20 ms.
    double preloading = 0, first = 0, later = 0;
    for (auto _ : state) {
        // Each round has to load its assets again; otherwise only the first would show the cost of
        // a first opening.
        Resources::UnloadAll();
        const auto application = StartGame(2);
        Screen::SetSize(1080, 1920);
        BuildAll();
        // Two frames take up the work that the new screen size and the unlocking cause. Their time
        // is dropped.
        LongestFrame(*application, 2);
        // An argument of 2 runs 120 frames, two seconds of the game. With 0 no frame runs,
        // LongestFrame returns 0, and the fair opens without time for preloading.
        preloading += LongestFrame(*application, static_cast<int>(state.range(0)) * 60);
        // The same steps run twice, first for the opening with nothing shown yet, then for the
        // repeated one. Returning to the level isn't measured, but has to finish before the next
        // request.
        for (double* sum : {&first, &later}) {
            GameManager::Instance()->RequestGameState(GameStateType::FunFairFreeLook);
            *sum += LongestFrame(*application);
            GameManager::Instance()->RequestGameState(GameStateType::Grinding);
            LongestFrame(*application);
        }
    }
    state.counters["preloading_ms"] = benchmark::Counter(preloading, benchmark::Counter::kAvgIterations);
    state.counters["first_ms"] = benchmark::Counter(first, benchmark::Counter::kAvgIterations);
    state.counters["later_ms"] = benchmark::Counter(later, benchmark::Counter::kAvgIterations);
}
BENCHMARK(OpenFunFair)->Arg(0)->Arg(1)->Arg(2)->ArgName("after")->Unit(benchmark::kMillisecond)->Iterations(3);

/// A frame that shows the whole fun fair, without the time of the GPU driver.
static void FunFairFrame(benchmark::State& state) {
    const auto application = StartGame();
    BuildAll();
    ServicesHub& hub = ServicesHub::Instance();
    // Raises each trophy type three times and then equalizes it, so that the trophies are part of
    // the measured view too.
    for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone()) {
        for (int level = 0; level < 3; ++level) hub.Trophies().IncrementLevelTrophy(type);
        hub.Trophies().EqualizeLevelTrophy(type);
    }
    hub.FunFairVisualService().StartFreeLook();
    for (Modules::Meta::DecorObject* object : Scene::FindComponents<Modules::Meta::DecorObject>(true))
        for (const auto& item : object->DecorItems()) hub.FunFairDecor().UnlockItem(object->LocationId(), *item);
    // From here, everything is visible.
    Services::Events::FunFairEvents& events = hub.GameEventService().FunFairEvents();
    // The camera gets a fixed position and rotation, so that all runs draw the same view.
    events.SetCameraFreeLookActive(false);
    events.ImmediateCameraMove({Vector3(0, 45, -31), Euler({40.8f, 0, 0})});
    application->Step(1.0 / 60);
    // A reference to the painter's own statistics: resetting it clears them, and rendering fills
    // them again.
    auto& statistics = Painter::Get().statistics;
    const bool hasGraphics = Graphics::Start(false);
    int frames = 0;
    for (auto _ : state) {
        const auto begin = std::chrono::steady_clock::now();
        application->Step(1.0 / 60);
        double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        // Only the first 20 frames are rendered. The other 180 add the drawing time of the last
        // rendered one, which stays in the statistics.
        if (hasGraphics && frames++ < 20) {
            statistics = {};
            int width = 0, height = 0;
            Graphics::RenderPixels(width, height);
        }
        // The time around RenderPixels itself is not used, since it would include the driver.
        took += statistics.cpuSeconds;
        state.SetIterationTime(took);
    }
    state.counters["draws"] = statistics.drawCalls;
    state.counters["triangles"] = statistics.triangles;
}
BENCHMARK(FunFairFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);
