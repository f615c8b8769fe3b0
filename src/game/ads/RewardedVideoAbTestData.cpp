/*
 * Builds the default offers for rewarded videos and gathers them into one list keyed by placement.
 * The factory functions return two lists of states and a number, which initialise the fields of
 * the data object. Its getter then pairs the fields with placement names on the first call and
 * returns the stored list from then on.
 */
#include "game/ads/RewardedVideoAbTestData.h"
#include "game/base/RewardedVideos.h"

namespace Mirovane {

namespace RewardSettingsFactory {

// Short names keep the tables below readable as rows. Hidden stands for the state None.
static constexpr RewardedVideoShowingAdsState Hidden = RewardedVideoShowingAdsState::None, Video = RewardedVideoShowingAdsState::Rewarded,
                                              Free = RewardedVideoShowingAdsState::FreeReward;

AbTestRvSettings CreateFixed(RewardedVideoShowingAdsState state) { return {{}, {state}, 1}; }
AbTestRvSettings CreateRewardTickets() { return {{}, {Video}, 75}; }
AbTestRvSettings CreateRewardTicketsBonus() { return {{}, {Video}, 5}; }
AbTestRvSettings CreateRewardStars() { return {{}, {Video}, 0}; }
// The one table that mixes the three states. The position in a list matters, so entries can't be
// sorted or merged.
AbTestRvSettings CreateSingleChest() { return {{Free, Free, Free, Video, Video, Hidden}, {Video, Video, Video, Video, Hidden}, 0}; }
// The video is the last entry of both lists: the sixth of six and the fifth of five.
AbTestRvSettings CreateMetaShop() { return {{Hidden, Hidden, Hidden, Hidden, Hidden, Video}, {Hidden, Hidden, Hidden, Hidden, Video}, 0}; }
// Free is the sole state here, so by default the daily reward asks for no video.
AbTestRvSettings CreateDailyReward() { return {{}, {Free}, 100}; }
AbTestRvSettings CreatePowerMeter() {
    // Videos stand at the third and seventh of eight entries, then at the fifth of five.
    return {{Hidden, Hidden, Video, Hidden, Hidden, Hidden, Video, Hidden}, {Hidden, Hidden, Hidden, Hidden, Video}, 1};
}
AbTestRvSettings CreateFunFairDecor() { return {{}, {Video}, 0}; }

// Keeps order and length, and an empty list stays empty. The numbers are those of the enum's
// declaration, so reordering its values would change the result.
std::vector<int> ConvertToInt(const std::vector<RewardedVideoShowingAdsState>& states) {
    std::vector<int> numbers;
    for (const RewardedVideoShowingAdsState state : states) numbers.push_back(static_cast<int>(state));
    return numbers;
}

}  // namespace RewardSettingsFactory

const std::vector<RvPlacementAbTestData>& RewardedVideoAbTestData::GetRewardsSettings() {
    namespace Placements = RewardedVideoPlacements;
    // An empty list means that it hasn't been built yet. That works because the list below has
    // nine entries and so can't be empty afterwards.
    if (rewardedVideoAbSettings.empty())
        rewardedVideoAbSettings = {{Placements::BossExtraTry, bossExtraTryRewardSettings},
                                   {Placements::ResultTickets, rewardTicketsRewardSetting},
                                   {Placements::ResultTicketsBonus, rewardTicketsBonusRewardSetting},
                                   {Placements::ResultStars, rewardStartRewardSetting},
                                   {Placements::SingleChest, singleChestSettings},
                                   {Placements::MetaShop, metaShopSettings},
                                   {Placements::DailyReward, dailyRewardSettings},
                                   {Placements::PowerMeter, powerMeterSettings},
                                   {Placements::FunFairDecor, funFairDecorSettings}};
    // A reference to the member, so it's valid only as long as this object lives.
    return rewardedVideoAbSettings;
}

}  // namespace Mirovane
