#pragma once
#include "uikit/templates/ProgressMap.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

class IMainMenuSettings : public IScreenSettings {
public:
    using MapDelegate = std::shared_ptr<ProgressMap::IProgressMapDelegate>;

    ASKED(Action, OnPlayClicked)
    ASKED(IntQuery, GetCurrencyAmount)
    ASKED(IntQuery, KeysCount)
    ASKED(BoolQuery, IsBonusLevel)
    ASKED(BoolQuery, IsRouletteAvailable)
    ASKED(MapDelegate, ProgressMapDelegate)  // null: the map isn't changed
    ASKED(Action, OnRouletteClicked)
    ASKED(Action, OnBuilderClicked)
    ASKED(Action, OnSettingsClicked)
    ASKED(Action, OnShopClicked)
};

class MainMenuSettings final : public IMainMenuSettings {
    SETTING(Action, OnPlayClicked)
    SETTING(Action, OnRouletteClicked)
    SETTING(Action, OnBuilderClicked)
    SETTING(Action, OnSettingsClicked)
    SETTING(Action, OnShopClicked)
    SETTING(BoolQuery, IsBonusLevel, [] { return false; })
    SETTING(IntQuery, GetCurrencyAmount, &TemplateServices::SoftCurrency)
    SETTING(IntQuery, KeysCount, &TemplateServices::Keys)
    SETTING(BoolQuery, IsRouletteAvailable, [] { return true; })
    SETTING(MapDelegate, ProgressMapDelegate)
};

}  // namespace Modules::UiKit
