#include <benchmark/benchmark.h>

#include "BenchmarkGame.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "game/shop/ShopService.h"

/// The longest frames when the shop opens, when each tab is first shown, and when it is shown again. The player owns
/// all items. Takes the best of all rounds, since other processes can delay frames.
static void ShopFrames(benchmark::State& state) {
    double open = 1000, first = 1000, later = 1000;
    for (auto _ : state) {
        Resources::UnloadAll();
        const auto application = StartGame(2);
        Screen::SetSize(1080, 1920);
        LongestFrame(*application, 300);
        IShopService& shop = ServicesHub::Instance().ShopService();
        for (const ShopItemPtr& item : std::vector(shop.AllItems())) shop.TryUnlockItem(item->InventoryItem, false);
        shop.ResetNewItems();
        GameManager::Instance()->RequestGameState(GameStateType::Shop);
        open = std::min(open, LongestFrame(*application));
        for (double* best : {&first, &later}) {
            double longest = 0;
            for (const char* tab : {"TabGrindable", "TabGrinder", "TabTarget", "TabCannon"}) {
                Button* button = Scene::Find(tab)->GetComponent<Button>();
                longest = std::max(longest, LongestFrame(*application, 30, [button] { button->Press(); }));
            }
            *best = std::min(*best, longest);
        }
    }
    state.counters["open_ms"] = open;
    state.counters["first_ms"] = first;
    state.counters["later_ms"] = later;
}
BENCHMARK(ShopFrames)->Unit(benchmark::kMillisecond)->Iterations(5);
