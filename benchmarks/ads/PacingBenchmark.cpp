/*
 * Measures what it costs AdvertisingManager to say whether an ad module is available at a
 * placement, in time and in heap allocations. All benchmarks share one manager, which the first of
 * them to run sets up with a driven clock, a fake player and its own pacing data. Each passes a
 * module, a placement and the answer it expects to CheckAvailability. A different answer skips the
 * benchmark with an error, so that no time is reported for the wrong path.
 */
#include <benchmark/benchmark.h>

#include "../engine/Allocations.h"
#include "ads/manager/AdvertisingManager.h"
#include "ads/mediation/KxMoPubManager.h"
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"
#include "engine/base/Program.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "framework/Services.h"
#include "framework/scheduler/Scheduler.h"

#include "Places.h"  // written by the build

// The cost of checking every frame whether an ad is available.

using namespace Engine;
using namespace Modules::Advertising;

// Gives fixed answers about the player. The events are members because they are returned by
// reference, and nothing here raises them.
class FakePlayer final : public Object, public IAdvertisingNecessaryInfo {
public:
    bool IsPersonalDataDeleted() override { return false; }
    Event<>& OnPersonalDataDeletingDetect() override { return dataDeleted; }
    int CurrentPlayerLevel() override { return 5; }
    Event<int>& OnPlayerLevelUpdate() override { return levelUpdated; }

private:
    Event<> dataDeleted;
    Event<int> levelUpdated;
};

// The static variable runs the lambda on the first call only. CheckAvailability calls this before
// its loop, so set-up is not part of the measured time. The manager is not deleted and lasts until
// the process ends.
static AdvertisingManager& Manager() {
    static AdvertisingManager* manager = [] {
        Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
        Resources::SetFolders({SOURCE_DIR "/content"});
        Program::SetDataFolder(std::filesystem::temp_directory_path() / "mirovane_ads_benchmark");
        Program::RunAtLoad();
        Scheduler::Instance();
        KxMoPubManager::SetUserConsent(true);
        const auto pacing = std::make_shared<DefaultAdvertisingTestData>();
        // A delay so long that it doesn't run out during the benchmarks, which expect both
        // interstitials to be refused.
        pacing->delayBetweenInterstitials = 1e12f;
        auto* created = new AdvertisingManager();
        created->Initialize({std::make_shared<MoPubAdvertisingServiceImplementor>()}, std::make_shared<FakePlayer>(), {pacing});
        // Advances the game by six seconds, 60 frames of 0.1, before the first question.
        for (int i = 0; i < 60; ++i) FrameLoop::Run(0.1);
        return created;
    }();
    return *manager;
}

static void CheckAvailability(benchmark::State& state, AdModule module, const std::string& placement, bool isAvailable) {
    AdvertisingManager& manager = Manager();
    if (manager.IsAdModuleByPlacementAvailable(module, placement) != isAvailable) return state.SkipWithError("unexpected availability");
    const size_t before = AllocationCount();
    for (auto _ : state) benchmark::DoNotOptimize(manager.IsAdModuleByPlacementAvailable(module, placement));
    // The count is divided by the number of iterations: 2000 allocations in 1000 iterations are
    // shown as 2.
    state.counters["allocations"] = benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}

static void InactivityInterstitialRefused(benchmark::State& state) {
    CheckAvailability(state, AdModule::Interstitial, "Inactivity", false);
}
static void RewardedVideoAvailable(benchmark::State& state) { CheckAvailability(state, AdModule::RewardedVideo, "single_chest", true); }
static void BeforeResultInterstitialRefused(benchmark::State& state) {
    CheckAvailability(state, AdModule::Interstitial, "BeforeResult", false);
}
BENCHMARK(InactivityInterstitialRefused);
BENCHMARK(BeforeResultInterstitialRefused);
BENCHMARK(RewardedVideoAvailable);
