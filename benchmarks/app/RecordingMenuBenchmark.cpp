/*
 * Measures opening, closing and showing the recording menu in a running game. StartWithMenu
 * prepares a game with the menu installed but not yet opened, and Open presses its key and checks
 * that it appeared. Where drawing counts, the time of the game's step is added to the processor
 * time that Painter records, so the statistics must be cleared before each rendering that is
 * measured. The other benchmarks pause the timer around the step that restores their starting
 * state.
 */
#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Painter.h"
#include "tools/recording/RecordingMenu.h"

using UaMenu::V2::DevContent;

// Removes the menu's saved data before the game starts, so that an earlier run can't change what
// is shown. The folder has to be the one that StartGame uses.
static std::unique_ptr<Application> StartWithMenu() {
    Resources::UnloadAll();
    std::filesystem::remove(std::filesystem::temp_directory_path() / "mirovane_benchmark" / DevContent::UaDataFilename);
    auto application = StartGame();
    RecordingMenu::Install();
    application->Step(1.0 / 60);
    return application;
}

// Key down and key up both come before the single step, so one frame handles the whole key press.
// The exception keeps a benchmark from measuring a menu that stayed closed.
static void Open(Application& application) {
    Input::KeyDown("F10");
    Input::KeyUp("F10");
    application.Step(1.0 / 60);
    if (!DevContent::Exists() || !DevContent::Instance()->IsActive()) throw InvalidOperationError("The menu didn't open");
}

/// Creates the menu and shows it for the first time, including the rendering of its letters.
static void OpenRecordingMenuFirst(benchmark::State& state) {
    auto& statistics = Painter::Get().statistics;
    const bool hasGraphics = Graphics::Start(false);
    double longest = 0;
    for (auto _ : state) {
        auto application = StartWithMenu();
        int width = 0, height = 0;
        // Renders the game once without the menu, so that preparing the graphics isn't counted as
        // part of opening it.
        if (hasGraphics) Graphics::RenderPixels(width, height);
        // Clears what the rendering above recorded. Only the drawing of the menu's first frame is
        // added below.
        statistics = {};
        const auto begin = std::chrono::steady_clock::now();
        Open(*application);
        const double opening = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        if (hasGraphics) Graphics::RenderPixels(width, height);
        state.SetIterationTime(opening + statistics.cpuSeconds);
        // Keeps the slowest drawing of all rounds, in seconds, while the reported time is the
        // average of opening and drawing together.
        longest = std::max(longest, statistics.cpuSeconds);
    }
    state.counters["drawing_ms"] = longest * 1000;
}
BENCHMARK(OpenRecordingMenuFirst)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);

// Opens a menu that already exists, so creating it is not included. Closing it and the two frames
// after that run while the timer is paused.
static void OpenRecordingMenuAgain(benchmark::State& state) {
    const auto application = StartWithMenu();
    Open(*application);
    for (auto _ : state) {
        state.PauseTiming();
        DevContent::Instance()->SetActive(false);
        application->Step(1.0 / 60);
        application->Step(1.0 / 60);
        state.ResumeTiming();
        Open(*application);
    }
}
BENCHMARK(OpenRecordingMenuAgain)->Unit(benchmark::kMillisecond);

// Times only the call that hides the menu, without a frame after it. The menu is shown again while
// the timer is paused, since the next iteration needs it open.
static void CloseRecordingMenu(benchmark::State& state) {
    const auto application = StartWithMenu();
    Open(*application);
    for (auto _ : state) {
        DevContent::Instance()->SetActive(false);
        state.PauseTiming();
        DevContent::Instance()->SetActive(true);
        state.ResumeTiming();
    }
}
BENCHMARK(CloseRecordingMenu)->Unit(benchmark::kMillisecond);

/// A frame with the menu closed and open, including the preparation of its draw calls.
static void RecordingMenuFrame(benchmark::State& state) {
    const auto application = StartWithMenu();
    if (state.range(0)) {
        Open(*application);
        DevContent::Instance()->TabsView().SelectTab(3);  // the longest
    }
    const bool hasGraphics = Graphics::Start(false);
    int width = 0, height = 0;
    if (hasGraphics) Graphics::RenderPixels(width, height);  // prepare graphics on first use
    const auto& statistics = Painter::Get().statistics;
    for (auto _ : state) {
        const auto begin = std::chrono::steady_clock::now();
        application->Step(1.0 / 60);
        // Taken before rendering, so that the driver's time stays out. RenderPixels contributes
        // only what it records in cpuSeconds.
        const double step = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        Painter::Get().statistics = {};
        if (hasGraphics) Graphics::RenderPixels(width, height);
        state.SetIterationTime(step + statistics.cpuSeconds);
        // Overwritten in each iteration, so the result is the number of draw calls in the last
        // frame.
        state.counters["draws"] = statistics.drawCalls;
    }
}
BENCHMARK(RecordingMenuFrame)->Unit(benchmark::kMillisecond)->ArgName("open")->Arg(0)->Arg(1)->UseManualTime()->Iterations(40);
