/*
 * Measures frames that show a video, with the player paused or playing. The benchmark builds a
 * canvas with a film, waits until the player is prepared and only then takes its texture. In the
 * loop it sleeps, runs a frame and draws it, and reports the time of the last two steps itself.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <thread>

#include "engine/base/Time.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/video/VideoPlayer.h"

#include "Places.h"  // written by the build

using namespace Engine;

/// The main thread's time for a frame with a video of 540 x 960, including its upload to the GPU: paused (0) and playing (1).
/// Renders a single pixel, since drawing isn't measured here.
static void FrameWithVideo(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    if (!Graphics::Start(false)) return state.SkipWithError("no GPU available");
    Scene::Clear();
    Resources::SetFolders({SOURCE_DIR "/content"});
    Screen::SetSize(1, 1);
    SceneObject* canvas = SceneObject::Create("Canvas");
    canvas->AddComponent<Canvas>();
    SceneObject* film = SceneObject::Create("Film");
    film->GetTransform().SetParent(&canvas->GetTransform());
    auto* picture = film->AddComponent<RawImage>();
    auto* player = film->AddComponent<VideoPlayer>();
    player->url = "Films/PiggyHop.mp4";
    player->isLooping = true;
    // Preparing goes on while frames run, so the loop below keeps running them, with short sleeps,
    // until the player is ready.
    player->Prepare();
    while (!player->IsPrepared()) FrameLoop::Run(1.0 / 60), std::this_thread::sleep_for(std::chrono::milliseconds(1));
    picture->texture = player->GetTexture();
    if (state.range(0) == 1) player->Play();
    double longest = 0;
    for (auto _ : state) {
        // Keeps the pace near that of a real 60 Hz display. The sleep comes before the clock is
        // read, so it isn't part of the result.
        std::this_thread::sleep_for(std::chrono::milliseconds(15));
        const Clock::time_point start = Clock::now();
        FrameLoop::Run(1.0 / 60);
        Graphics::DrawFrame();
        const double time = std::chrono::duration<double>(Clock::now() - start).count();
        // The average hides a single slow frame, so the longest is reported as well.
        longest = std::max(longest, time);
        state.SetIterationTime(time);
    }
    state.counters["longest_ms"] = longest * 1000;
    Scene::Clear();
}
// The count is fixed because the sleeps alone take 300 * 15 ms = 4.5 s for each argument.
BENCHMARK(FrameWithVideo)->Arg(0)->Arg(1)->Iterations(300)->UseManualTime()->Unit(benchmark::kMillisecond);
