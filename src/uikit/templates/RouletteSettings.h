/*
 * Describes what a roulette screen needs from its program and stores it. The program fills
 * RouletteSettings through its setters, and the screen reads the rewards, the interval and the
 * callbacks back through the getters of IRouletteSettings, so it depends on the interface alone.
 */
#pragma once
#include "engine/base/DateTime.h"
#include "uikit/templates/RouletteData.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::TimeSpan;

class IRouletteSettings : public IScreenSettings {
public:
    using NextRewards = Engine::Delegate<RouletteRewardList()>;
    using ClaimReward = Engine::Delegate<void(RouletteReward&)>;

    ABSTRACT_SETTING(RouletteRewardList, RouletteRewards)
    ABSTRACT_SETTING(TimeSpan, RouletteUpdateInterval)
    ABSTRACT_SETTING(NextRewards, NextRouletteRewards)
    ABSTRACT_SETTING(IntQuery, GetCurrency)
    ABSTRACT_SETTING(ClaimReward, OnRewardClaimed)  // when the wheel starts to turn
    ABSTRACT_SETTING(Action, OnScreenHide)          // the wheel is still open: show the next screen with HideCurrentAndShow
};
// GetCurrency falls back to TemplateServices::SoftCurrency if the program sets no query of its
// own. The other settings start value-initialized.
class RouletteSettings final : public IRouletteSettings {
    SETTING(RouletteRewardList, RouletteRewards)
    SETTING(TimeSpan, RouletteUpdateInterval)
    SETTING(NextRewards, NextRouletteRewards)
    SETTING(IntQuery, GetCurrency, &TemplateServices::SoftCurrency)
    SETTING(ClaimReward, OnRewardClaimed)
    SETTING(Action, OnScreenHide)
};

}  // namespace Modules::UiKit
