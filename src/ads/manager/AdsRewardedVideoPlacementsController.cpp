/*
 * Finds an offer by name and derives its state from the player's level, using the main list first
 * and then the repeating loop. The size of the reward doesn't depend on the level.
 */
#include "ads/manager/AdsRewardedVideoPlacementsController.h"

namespace Modules::Advertising {

/// The first levels have their own states. After them, the states of the loop repeat.
static RewardedVideoShowingAdsState StateAt(const AbTestRvSettings& settings, int level) {
    // The level must be at least 1, since 0 would wrap around to a huge index.
    const size_t index = static_cast<size_t>(level) - 1;
    if (index < settings.RewardedMain.size()) return settings.RewardedMain[index];
    // Also keeps the remainder below from dividing by zero.
    if (settings.RewardedLoop.empty()) return RewardedVideoShowingAdsState::None;
    // With three main and two loop entries, level 4 has index 3 and takes loop entry 0, and level
    // 7 takes (6 - 3) % 2 = 1.
    return settings.RewardedLoop[(index - settings.RewardedMain.size()) % settings.RewardedLoop.size()];
}

RewardedVideoPlacementSettings AdsRewardedVideoPlacementsController::GetPlacementSettings(const std::string& placement, int level) const {
    // Throws its own error before the lookup, so the returned value isn't needed.
    IsValidPlacement(placement);
    return GetPlacementSettingsResult(placement, level);
}

bool AdsRewardedVideoPlacementsController::IsValidPlacement(const std::string& placement) const {
    if (!remoteRewardsSettings.Contains(placement)) throw Engine::Error("Placement " + placement + " is not valid");
    return true;
}

RewardedVideoPlacementSettings AdsRewardedVideoPlacementsController::GetPlacementSettingsResult(const std::string& placement,
                                                                                                int level) const {
    const AbTestRvSettings* settings = remoteRewardsSettings.Find(placement);
    if (!settings) throw Engine::Error("No RewardSettings for " + placement);
    if (level <= 0) throw Engine::Error("Not valid level for " + placement);
    return {StateAt(*settings, level), settings->RewardValue};
}

}  // namespace Modules::Advertising
