#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "game/shop/ShopService.h"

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
