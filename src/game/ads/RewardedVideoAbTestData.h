/*
 * Declares the default offers for rewarded videos and the object that holds them for the A/B test
 * framework. The factory functions provide the starting value of the fields, reflection exposes
 * those fields by name, and the getter turns them into the list that the framework's interface
 * asks for. Fields must have their final values before that getter is first called.
 */
#pragma once
#include "framework/abstraction/AbTest.h"
#include "game/base/Game.h"

namespace Mirovane {

using Modules::General::AbTestRvSettings;
using Modules::General::RewardedVideoShowingAdsState;
using Modules::General::RvPlacementAbTestData;

/// The default offers, level by level.
namespace RewardSettingsFactory {
/// The same in each level.
AbTestRvSettings CreateFixed(RewardedVideoShowingAdsState state);
AbTestRvSettings CreateRewardTickets();
AbTestRvSettings CreateRewardTicketsBonus();
AbTestRvSettings CreateRewardStars();
AbTestRvSettings CreateSingleChest();
AbTestRvSettings CreateMetaShop();
AbTestRvSettings CreateDailyReward();
AbTestRvSettings CreatePowerMeter();
AbTestRvSettings CreateFunFairDecor();
// Gives the states as the plain numbers of their enum values, in the same order.
std::vector<int> ConvertToInt(const std::vector<RewardedVideoShowingAdsState>& states);
}  // namespace RewardSettingsFactory

/// Which offers are hidden, free or paid by a video, and how much they give.
class RewardedVideoAbTestData final : public Object, public Modules::General::IAbTestRewardSettingsData {
public:
    // The initialisers make a newly created object complete: it holds the built-in offers before
    // anything else is read into it.
    AbTestRvSettings bossExtraTryRewardSettings = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded);
    AbTestRvSettings rewardTicketsRewardSetting = RewardSettingsFactory::CreateRewardTickets();
    AbTestRvSettings rewardTicketsBonusRewardSetting = RewardSettingsFactory::CreateRewardTicketsBonus();
    // Filled by CreateRewardStars and listed under the placement ResultStars.
    AbTestRvSettings rewardStartRewardSetting = RewardSettingsFactory::CreateRewardStars();
    AbTestRvSettings singleChestSettings = RewardSettingsFactory::CreateSingleChest();
    AbTestRvSettings metaShopSettings = RewardSettingsFactory::CreateMetaShop();
    AbTestRvSettings dailyRewardSettings = RewardSettingsFactory::CreateDailyReward();
    AbTestRvSettings powerMeterSettings = RewardSettingsFactory::CreatePowerMeter();
    AbTestRvSettings funFairDecorSettings = RewardSettingsFactory::CreateFunFairDecor();

    /// Later changes of the fields have no effect after the first call.
    const std::vector<RvPlacementAbTestData>& GetRewardsSettings() override;

private:
    // Filled on the first call of the getter. It is derived from the fields above and therefore
    // left out of the reflected ones.
    std::vector<RvPlacementAbTestData> rewardedVideoAbSettings;

    // A new offer needs its field, its name here and its row in GetRewardsSettings; without that
    // row the list wouldn't contain it.
    REFLECT(RewardedVideoAbTestData, Object, bossExtraTryRewardSettings, rewardTicketsRewardSetting, rewardTicketsBonusRewardSetting,
            rewardStartRewardSetting, singleChestSettings, metaShopSettings, dailyRewardSettings, powerMeterSettings, funFairDecorSettings)
};

}  // namespace Mirovane
