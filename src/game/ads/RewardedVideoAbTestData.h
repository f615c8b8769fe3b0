#pragma once
#include "framework/abstraction/AbTest.h"
#include "game/base/Game.h"

namespace Mirovane {

using Modules::General::AbTestRvSettings;
using Modules::General::RewardedVideoShowingAdsState;
using Modules::General::RvPlacementAbTestData;

/// The default offers, level by level.
namespace RewardSettingsFactory {
AbTestRvSettings CreateFixed(RewardedVideoShowingAdsState state, float value = 1);
AbTestRvSettings CreateSingleChest();
AbTestRvSettings CreateMetaShop();
AbTestRvSettings CreatePowerMeter();
}  // namespace RewardSettingsFactory

/// Which offers are hidden, free or paid by a video, and how much they give.
class RewardedVideoAbTestData final : public Object, public Modules::General::IAbTestRewardSettingsData {
public:
    AbTestRvSettings bossExtraTryRewardSettings = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded);
    AbTestRvSettings rewardTicketsRewardSetting = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded, 75);
    AbTestRvSettings rewardTicketsBonusRewardSetting = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded, 5);
    AbTestRvSettings rewardStartRewardSetting = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded, 0);
    AbTestRvSettings singleChestSettings = RewardSettingsFactory::CreateSingleChest();
    AbTestRvSettings metaShopSettings = RewardSettingsFactory::CreateMetaShop();
    AbTestRvSettings dailyRewardSettings = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::FreeReward, 100);
    AbTestRvSettings powerMeterSettings = RewardSettingsFactory::CreatePowerMeter();
    AbTestRvSettings funFairDecorSettings = RewardSettingsFactory::CreateFixed(RewardedVideoShowingAdsState::Rewarded, 0);

    /// Later changes of the fields have no effect after the first call.
    std::vector<RvPlacementAbTestData> GetRewardsSettings() override;

private:
    std::vector<RvPlacementAbTestData> rewardedVideoAbSettings;

    REFLECT(RewardedVideoAbTestData, Object, bossExtraTryRewardSettings, rewardTicketsRewardSetting, rewardTicketsBonusRewardSetting,
            rewardStartRewardSetting, singleChestSettings, metaShopSettings, dailyRewardSettings, powerMeterSettings, funFairDecorSettings)
};

}  // namespace Mirovane
