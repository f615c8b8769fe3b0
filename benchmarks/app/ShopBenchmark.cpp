#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/shop/ShopService.h"

/// Takes what the canvas makes, and draws nothing.
class NoPicture final : public DrawList {
public:
    void Add(const Item&) override {}
    const Engine::Camera& Camera() const override { return *GameManager::Instance()->GuiCamera(); }
};

/// What the processor does for the longest frame of the next half second, in milliseconds; the card and its
/// driver are left out.
static double LongestFrame(Application& application) {
    double longest = 0;
    for (int i = 0; i < 30; ++i) {
        const auto begin = std::chrono::steady_clock::now();
        application.Step(1.0 / 60);
        NoPicture picture;
        GameManager::Instance()->GuiRoot()->Draw(picture);
        const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - begin;
        longest = std::max(longest, took.count());
    }
    return longest;
}

/// For somebody who owns everything: when the shop opens, at the first look at each tab, and later.
static void ShopFrames(benchmark::State& state) {
    double open = 0, first = 0, later = 0;
    for (auto _ : state) {
        Resources::UnloadAll();
        const auto application = StartGame();
        Screen::SetSize(1080, 1920);
        LongestFrame(*application);
        IShopService& shop = ServicesHub::Instance().ShopService();
        for (const ShopItemPtr& item : std::vector(shop.AllItems())) shop.TryUnlockItem(item->InventoryItem, false);
        shop.ResetNewItems();
        GameManager::Instance()->RequestGameState(GameStateType::Shop);
        open += LongestFrame(*application);
        for (double* sum : {&first, &later}) {
            double longest = 0;
            for (const char* tab : {"TabGrindable", "TabGrinder", "TabTarget", "TabCannon"}) {
                for (Button* button : Scene::FindComponents<Button>())
                    if (button->Owner().Name() == tab) button->Press();
                longest = std::max(longest, LongestFrame(*application));
            }
            *sum += longest;
        }
    }
    state.counters["open"] = benchmark::Counter(open, benchmark::Counter::kAvgIterations);
    state.counters["firstLook"] = benchmark::Counter(first, benchmark::Counter::kAvgIterations);
    state.counters["later"] = benchmark::Counter(later, benchmark::Counter::kAvgIterations);
}
BENCHMARK(ShopFrames)->Unit(benchmark::kMillisecond)->Iterations(5);
