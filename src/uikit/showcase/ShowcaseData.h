#pragma once
#include "engine/resources/Asset.h"
#include "uikit/templates/ChestRoomSettings.h"
#include "uikit/templates/PowerMeterSettings.h"
#include "uikit/templates/ProgressMap.h"
#include "uikit/templates/RouletteData.h"
#include "uikit/templates/ThreeItemShopSettings.h"
#include "uikit/templates/UiScreenResultUnlock.h"

namespace Modules::UiKit::Showcase {

/// A tab of the collection: its items, and how many are unlocked from the start.
struct ShowcaseTab {
    Ref<Sprite> icon;
    std::vector<Ref<Sprite>> items;
    int openedItems = 1;
    int price = 100;
    REFLECT_RECORD(ShowcaseTab, icon, items, openedItems, price)
};

/// The showcase's content, screen by screen.
class ShowcaseData final : public Engine::Asset {
public:
    std::vector<RouletteReward> rouletteRewards;
    PowerMeterRewardList powerMeterRewards;
    std::vector<Ref<SceneObject>> powerMeterObjects;
    std::vector<ThreeItemShopRewardInfo> shopRewards;
    ChestPrizeList chestPrizes;
    int bestPrizeOpenIndex = 3;
    Ref<Sprite> giftSprite;
    std::string giftName;
    std::vector<ShowcaseTab> tabs;
    int galleryReward = 50;
    int coinsReward = 40, coinsRewardMultiplier = 3;
    std::vector<ProgressMap::ProgressMapData> levelStates;
    std::vector<int> levels;  // the type of each level, as an index into levelStates; repeated endlessly
    float rouletteHours = 12;

    REFLECT(ShowcaseData, Engine::Asset, rouletteRewards, powerMeterRewards, powerMeterObjects, shopRewards, chestPrizes,
            bestPrizeOpenIndex, giftSprite, giftName, tabs, galleryReward, coinsReward, coinsRewardMultiplier, levelStates, levels,
            rouletteHours)
};

}  // namespace Modules::UiKit::Showcase
