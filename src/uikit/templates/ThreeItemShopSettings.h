#pragma once
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateSetting.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

/// An offer: an item or tickets. Tickets always cost a video.
struct ThreeItemShopRewardInfo {
    std::string id;
    Ref<Engine::Sprite> icon;
    Ref<Engine::SceneObject> rewardViewObject;
    int count = 0;  // tickets only
    int price = 0;
    bool isAds = false;
    bool isTicketsReward = false;
    REFLECT_RECORD(ThreeItemShopRewardInfo, id, icon, rewardViewObject, count, price, isAds, isTicketsReward)
};

class IThreeItemShopScreenSettings : public IAdvertisedScreenSettings {
public:
    using Rewards = Engine::Delegate<std::vector<ThreeItemShopRewardInfo>()>;
    using OpenReward = Engine::Delegate<void(const ThreeItemShopRewardInfo&)>;

    ABSTRACT_SETTING(Ref<Engine::Transform>, Root)
    ABSTRACT_SETTING(IntQuery, GetMoney)
    ABSTRACT_SETTING(IntAction, AddMoney)
    ABSTRACT_SETTING(OpenReward, OnOpen)   // tickets are added by the screen itself
    ABSTRACT_SETTING(Rewards, GetRewards)  // up to three
    ABSTRACT_SETTING(Action, OnClose)      // the shop is still open: show the next screen with HideCurrentAndShow
};
class ThreeItemShopScreenSettings final : public IThreeItemShopScreenSettings {
    SETTING(Ref<Engine::Transform>, Root)
    SETTING(IntQuery, GetMoney)
    SETTING(IntAction, AddMoney)
    SETTING(OpenReward, OnOpen)
    SETTING(Rewards, GetRewards)
    SETTING(Action, OnClose)
public:
    const std::string& Placement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::ThreeItemShop;
};

}  // namespace Modules::UiKit
