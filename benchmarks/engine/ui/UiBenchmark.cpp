/*
 * Times the UI on the CPU: a frame without changes, one with a new text, hiding and showing a
 * popup, and painting sprites. The first three build a Hud, whose constructor already draws once,
 * so the initial build falls outside the timing. Hud::Draw() lays out the canvases and then passes
 * the canvas a list that counts items instead of rendering them.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Statics.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

#include "Places.h"  // written by the build
#include "engine/ui/CanvasScaler.h"

using namespace Engine;

namespace {

/// Counts what is drawn and discards it.
class CountingDrawList final : public DrawList {
public:
    // Holds the camera by reference, so the camera has to outlive the list.
    explicit CountingDrawList(const Engine::Camera& camera) : camera(camera) {}
    void Add(const Item&) override { ++count; }
    const Engine::Camera& Camera() const override { return camera; }
    size_t count = 0;

private:
    const Engine::Camera& camera;
};

/// A busy screen: bars, twenty buttons, forty labels in rows.
struct Hud {
    Camera* camera;
    Canvas* canvas;
    SceneObject* popup;
    // The last label found among the parts. Ui_CounterFrame dereferences it without a check, so at
    // least one prefab has to contain a label.
    Label* counter = nullptr;

    Hud() {
        Statics::ResetAll();
        Resources::SetFolders({SOURCE_DIR "/content"});
        Screen::SetSize(1080, 1920);
        camera = SceneObject::Create("Camera")->AddComponent<Camera>();
        canvas = SceneObject::CreateRect("Canvas")->AddComponent<Canvas>();
        canvas->Owner().AddComponent<CanvasScaler>();
        canvas->camera = camera;
        popup = SceneObject::CreateRect("Popup", &canvas->GetTransform());
        for (int i = 0; i < 60; ++i) {
            // Every sixth part is a bar; of the rest, odd numbers are buttons and even ones round
            // buttons. So 6 is a bar, 7 a button and 8 a round button, which makes 10, 30 and 20
            // of them.
            const char* part = i % 6 == 0 ? "Prefabs/UI/Bar" : i % 2 ? "Prefabs/UI/Button" : "Prefabs/UI/RoundButton";
            // Parts 0 to 39 go directly on the canvas and 40 to 59 into the popup, so hiding the
            // popup takes away a third of them.
            SceneObject* made = Instantiate(Resources::Load<SceneObject>(part), &(i < 40 ? canvas->GetTransform() : popup->GetTransform()));
            // Four columns, 200 apart, with each part 30 further than the one before: part 7 is at
            // (600, 210).
            made->GetRectTransform()->SetAnchoredPosition({i % 4 * 200, i * 30});
            if (Label* label = made->GetComponentInChildren<Label>()) counter = label;
        }
        Draw();
    }
    size_t Draw() const {
        // Layout comes first, so that the drawing uses the positions that follow from the latest
        // changes.
        Canvas::LayoutAll();
        CountingDrawList list(*camera);
        canvas->Draw(list);
        return list.count;
    }
};

}  // namespace

static void Ui_SteadyFrame(benchmark::State& state) {
    const Hud hud;
    const size_t allocations = AllocationCount();
    const unsigned built = Canvas::BuildCount();
    size_t draws = 0;
    for (auto _ : state) draws = hud.Draw();
    // This counter and "rebuilt" are totals over all iterations, while "draws" is the number of
    // items in the last frame.
    state.counters["allocations"] = static_cast<double>(AllocationCount() - allocations);
    state.counters["rebuilt"] = Canvas::BuildCount() - built;
    state.counters["draws"] = static_cast<double>(draws);
}
BENCHMARK(Ui_SteadyFrame)->Unit(benchmark::kMicrosecond);

/// A running counter: new text every frame.
static void Ui_CounterFrame(benchmark::State& state) {
    const Hud hud;
    int number = 1000;
    for (auto _ : state) {
        // The number grows with each iteration, so the text always differs from the one just
        // drawn.
        hud.counter->text = std::to_string(++number);
        hud.Draw();
    }
}
BENCHMARK(Ui_CounterFrame)->Unit(benchmark::kMicrosecond);

static void Ui_PopupShownAgain(benchmark::State& state) {
    const Hud hud;
    // An iteration has two frames, one without the popup and one with it, and its time covers
    // both.
    for (auto _ : state) {
        hud.popup->SetActive(false);
        hud.Draw();
        hud.popup->SetActive(true);
        hud.Draw();
    }
}
BENCHMARK(Ui_PopupShownAgain)->Unit(benchmark::kMicrosecond);

/// All shared sprites at the size for a full window; a screen uses about a dozen.
static void Ui_PaintSprites(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content"});
    const auto paths = Resources::List("Textures/UI");
    for (auto _ : state)
        for (const std::string& path : paths) {
            int width, height;
            benchmark::DoNotOptimize(Resources::Load<Sprite>(path)->Paint(1.41f, width, height));
        }
    // An iteration paints the whole list; divide its time by this number for the average per
    // sprite.
    state.counters["sprites"] = static_cast<double>(paths.size());
}
BENCHMARK(Ui_PaintSprites)->Unit(benchmark::kMillisecond);
