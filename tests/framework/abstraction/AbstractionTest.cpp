/*
 * Checks the values that advertising models and settings have right after construction.
 */
#include <gtest/gtest.h>

#include "framework/abstraction/Advertising.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/abstraction/ISystemPopupService.h"

using namespace Modules::General;

TEST(Advertising, ModelsHaveExpectedDefaults) {
    const AdAvailabilityParameter parameter(AdModule::Banner, "level", [](const std::string& placement) { return placement == "Default"; });
    EXPECT_EQ(parameter.Priority(), 0);
    // The predicate compares exact text, so DefaultPlacement has to be spelled "Default", and
    // "default" in lower case is refused.
    EXPECT_TRUE(parameter.IsAvailable(AdPlacementType::DefaultPlacement));
    EXPECT_FALSE(parameter.IsAvailable("default"));

    const AdPlacementModel own(AdModule::Interstitial, "Own", std::vector<std::string>{"level"});
    // The extra argument before the keys names the placement this one builds on. Without it the
    // name is nullopt, not an empty string; the keys are the same either way.
    const AdPlacementModel derived(AdModule::Interstitial, "Derived", "Own", {"level"});
    EXPECT_EQ(own.ExistedPlacementName(), std::nullopt);
    EXPECT_EQ(derived.ExistedPlacementName(), "Own");
    EXPECT_EQ(own.AvailabilityParametersKeys(), derived.AvailabilityParametersKeys());

    using enum RewardedVideoShowingAdsState;
    EXPECT_EQ(AbTestRvSettings().RewardedMain, (std::vector{None, FreeReward, None, Rewarded}));
    EXPECT_EQ(SamplingAbTestData().SamplingDropEvents.size(), 45u);
}
