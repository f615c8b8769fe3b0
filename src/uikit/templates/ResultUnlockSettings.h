#pragma once
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

/// What the stars are collected for.
enum class StarsRewardType { None, Builder, Content };
REFLECT_ENUM(StarsRewardType, None, Builder, Content)

/// The progress image, and the one behind it.
struct RewardImages {
    Ref<Engine::Sprite> rewardImage, rewardBackImage;
    REFLECT_RECORD(RewardImages, rewardImage, rewardBackImage)
};

class IResultUnlockSettings : public IScreenSettings {
public:
    using NextRewardImages = Engine::Delegate<RewardImages()>;

    ABSTRACT_SETTING(int, CurrentStarsCount)
    ABSTRACT_SETTING(int, StarsReward)             // of this level
    ABSTRACT_SETTING(int, CurrentShapeStarsCount)  // the price in stars
    ABSTRACT_SETTING(IntQuery, NextShapeStarsCount)
    ABSTRACT_SETTING(int, CoinsReward)
    ABSTRACT_SETTING(RewardImages, RewardImageSettings)
    ABSTRACT_SETTING(NextRewardImages, NextRewardImageSettings)
    ABSTRACT_SETTING(int, CoinsRewardMultiplier)  // after watching a video
    ABSTRACT_SETTING(bool, FirstShowStarsReward)
    ABSTRACT_SETTING(Modules::UiKit::StarsRewardType, StarsRewardType)
    ABSTRACT_SETTING(bool, FillBuilderRewardSettings)  // image and price come from the builder
    ABSTRACT_SETTING(IntQuery, GetCurrency)
    // Called for each star when it arrives, with the negative price when a reward is received, and then with 0. If the
    // screen closes or the program quits before all stars have arrived, it is called once with the rest.
    ABSTRACT_SETTING(IntAction, OnGetStars)
    ABSTRACT_SETTING(IntAction, OnGetCoins)  // once, at the latest when the screen closes or the program quits
    ABSTRACT_SETTING(Action, OnRewardComplete)
    ABSTRACT_SETTING(Action, OnHide)
};
class ResultUnlockSettings : public IResultUnlockSettings {
    SETTING(int, CurrentStarsCount, 0)
    SETTING(int, StarsReward, 0)
    SETTING(int, CurrentShapeStarsCount, 0)
    SETTING(IntQuery, NextShapeStarsCount)
    SETTING(int, CoinsReward, 0)
    SETTING(RewardImages, RewardImageSettings)
    SETTING(NextRewardImages, NextRewardImageSettings)
    SETTING(int, CoinsRewardMultiplier, 0)
    SETTING(IntQuery, GetCurrency, &TemplateServices::SoftCurrency)
    SETTING(IntAction, OnGetStars)
    SETTING(IntAction, OnGetCoins, &TemplateServices::AddSoftCurrency)
    SETTING(Action, OnRewardComplete)
    SETTING(Action, OnHide)
public:
    const bool& FirstShowStarsReward() const override { return isStarsFirst; }
    const Modules::UiKit::StarsRewardType& StarsRewardType() const override { return rewardType; }
    const bool& FillBuilderRewardSettings() const override { return isFilledByBuilder; }

private:
    const bool isStarsFirst = false, isFilledByBuilder = true;
    const Modules::UiKit::StarsRewardType rewardType = Modules::UiKit::StarsRewardType::Builder;
};

}  // namespace Modules::UiKit
