#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::Advertising {

using namespace General;

/// Knows for each offer and level whether it is hidden, free or paid by a video, and how much it gives.
class AdsRewardedVideoPlacementsController {
public:
    using Settings = Engine::OrderedMap<std::string, AbTestRvSettings>;

    explicit AdsRewardedVideoPlacementsController(Settings remoteRewardsSettings = {})
        : remoteRewardsSettings(std::move(remoteRewardsSettings)) {}

    /// Levels count from 1. An unknown placement and a level below that are errors.
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement, int level) const;

private:
    Settings remoteRewardsSettings;
};

}  // namespace Modules::Advertising
