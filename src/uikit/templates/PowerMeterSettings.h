/*
 * Describes the rewards and the settings that a strength tester is opened with. The screen reads
 * them through IPowerMeterSettings, and PowerMeterSettings is the implementation that also fixes
 * the ad placement. Its delegates let the caller hand out rewards, supply prize objects and report
 * the money.
 */
#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateSetting.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

using Engine::SceneObject;
using Engine::Sprite;

enum class PowerMeterRewardType { Money, Prize };
REFLECT_ENUM(PowerMeterRewardType, Money, Prize)

struct PowerMeterReward {
    std::string id;
    // The slot shows it only for Money.
    int rewardAmount = 0;
    Ref<Sprite> rewardSprite;
    // Decides how the reward appears: Money shows the amount in the slot, while Prize can replace
    // the image with an object in the reward panel.
    PowerMeterRewardType rewardType = PowerMeterRewardType::Money;
    REFLECT_RECORD(PowerMeterReward, id, rewardAmount, rewardSprite, rewardType)
};
using PowerMeterRewardList = std::vector<PowerMeterReward>;

class IPowerMeterSettings : public IAdvertisedScreenSettings {
public:
    using RewardObject = Engine::Delegate<SceneObject*(int index)>;
    using GetReward = Engine::Delegate<void(const PowerMeterReward&)>;

    ABSTRACT_SETTING(PowerMeterRewardList, Rewards)  // one per hit
    ABSTRACT_SETTING(RewardObject, GetRewardObject)  // called after each hit, only shown for prizes; null: the image is shown
    ABSTRACT_SETTING(Action, OnScreenHide)
    ABSTRACT_SETTING(GetReward, OnRewardGet)  // when a hit begins
    ABSTRACT_SETTING(IntQuery, GetMoney)
};
class PowerMeterSettings final : public IPowerMeterSettings {
    SETTING(PowerMeterRewardList, Rewards)
    SETTING(RewardObject, GetRewardObject)
    SETTING(Action, OnScreenHide)
    SETTING(GetReward, OnRewardGet)
    SETTING(IntQuery, GetMoney)
public:
    const std::string& Placement() const override { return placement; }

private:
    // Callers can't choose another placement. Being const, it also rules out assigning one
    // settings object to another.
    const std::string placement = RewardedVideoPlacements::PowerMeter;
};

}  // namespace Modules::UiKit
