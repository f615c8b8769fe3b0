#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::Advertising {

using namespace General;

/// Defines for each offer and level whether it is hidden, free or costs a video, and how large its reward is.
class AdsRewardedVideoPlacementsController {
public:
    using Settings = Engine::OrderedMap<std::string, AbTestRvSettings>;

    explicit AdsRewardedVideoPlacementsController(Settings remoteRewardsSettings = {})
        : remoteRewardsSettings(std::move(remoteRewardsSettings)) {}

    static AbTestRvSettings DefaultRewardSettings() { return {}; }

    /// Levels start at 1. Throws for lower levels and unknown placements.
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement, int level) const;
    /// Throws for unknown placements.
    bool IsValidPlacement(const std::string& placement) const;
    /// The same as GetPlacementSettings, but with another error for unknown placements.
    RewardedVideoPlacementSettings GetPlacementSettingsResult(const std::string& placement, int level) const;

private:
    Settings remoteRewardsSettings;
};

}  // namespace Modules::Advertising
