#pragma once
#include <string>

#include "framework/abstraction/AdTypes.h"

namespace Modules::UiKit {

/// Where the kit's screens offer videos. Remote configuration uses these exact names, including the misspelt one.
struct RewardedVideoPlacements {
    static constexpr const char *BuilderUnlock = "BuilderUnlock", *BuilderDecor = "DuilderDecor", *NineChest = "9ChestsReward",
                                *SingleChest = "SingleChestReward", *ResultStars = "ResultStarsReward", *ResultCoins = "ResultCoinsReward",
                                *Gallery = "GalleryReward", *PowerMeter = "PowerMeterReward", *Roulette = "RouletteReward",
                                *ThreeItemShop = "ThreeItemShopReward";

    /// How a placement's videos are offered: not at all in programs without advertising.
    static General::RewardedVideoPlacementSettings SettingsOf(const std::string& placement);
};

}  // namespace Modules::UiKit
