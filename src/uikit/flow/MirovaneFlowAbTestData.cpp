/*
 * Holds the preset video offers for six placements and completes a settings list with them. The
 * constructor copies all six, so an object should only be made once these constants have been
 * initialized. AfterRead then adds back the placements that the list lacks.
 */
#include "uikit/flow/MirovaneFlowAbTestData.h"

#include <algorithm>

#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit::FlowKit {

using General::RvPlacementAbTestData;
using Preset = MirovaneFlowAbTestPlacementsPreset;
using enum General::RewardedVideoShowingAdsState;

const RvPlacementAbTestData Preset::BuilderDecorAbTestData{RewardedVideoPlacements::BuilderDecor, {{Rewarded}, {Rewarded}, 0}};
const RvPlacementAbTestData Preset::SingleChestAbTestData{
    RewardedVideoPlacements::SingleChest,
    {{FreeReward, FreeReward, FreeReward, Rewarded, Rewarded, None}, {Rewarded, Rewarded, Rewarded, Rewarded, None}, 0}};
const RvPlacementAbTestData Preset::ResultStarsAbTestData{RewardedVideoPlacements::ResultStars, {{}, {Rewarded}, 0}};
const RvPlacementAbTestData Preset::ResultCoinsAbTestData{RewardedVideoPlacements::ResultCoins, {{}, {Rewarded}, 3}};
const RvPlacementAbTestData Preset::PowerMeterAbTestData{
    RewardedVideoPlacements::PowerMeter, {{None, None, Rewarded, None, None, None, Rewarded, None}, {None, None, None, None, Rewarded}, 1}};
const RvPlacementAbTestData Preset::ThreeItemShopAbTestData{
    RewardedVideoPlacements::ThreeItemShop, {{None, None, None, None, None, Rewarded}, {None, None, None, None, Rewarded}, 5}};

MirovaneFlowAbTestData::MirovaneFlowAbTestData()
    : mirovaneFlowRewardSettings{Preset::BuilderDecorAbTestData, Preset::SingleChestAbTestData, Preset::ResultStarsAbTestData,
                                 Preset::ResultCoinsAbTestData,  Preset::PowerMeterAbTestData,  Preset::ThreeItemShopAbTestData} {}

// A list that has just PowerMeter keeps that entry unchanged and gets the other five behind it, in
// preset order. An entry counts as present by its placement name alone, so its contents aren't
// compared.
void MirovaneFlowAbTestData::AfterRead() {
    auto& settings = mirovaneFlowRewardSettings;
    // The loop's reference to a member keeps the whole temporary object alive until the loop ends.
    for (const RvPlacementAbTestData& preset : MirovaneFlowAbTestData().mirovaneFlowRewardSettings)
        if (std::none_of(settings.begin(), settings.end(), [&](const auto& each) { return each.PlacementName == preset.PlacementName; }))
            settings.push_back(preset);
}

}  // namespace Modules::UiKit::FlowKit
