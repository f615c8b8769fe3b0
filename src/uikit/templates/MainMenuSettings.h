/*
 * Defines what the main menu asks of the program: actions to run on clicks, and queries for what
 * it displays. Queries are functions rather than stored values, so the menu gets the current
 * amount each time it calls one. The screen depends on the abstract class, and the final class
 * supplies ready answers for some of the queries.
 */
#pragma once
#include "uikit/templates/ProgressMap.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

class IMainMenuSettings : public IScreenSettings {
public:
    using MapDelegate = std::shared_ptr<ProgressMap::IProgressMapDelegate>;

    ABSTRACT_SETTING(Action, OnPlayClicked)
    ABSTRACT_SETTING(IntQuery, GetCurrencyAmount)
    ABSTRACT_SETTING(IntQuery, KeysCount)
    ABSTRACT_SETTING(BoolQuery, IsBonusLevel)
    ABSTRACT_SETTING(BoolQuery, IsRouletteAvailable)
    ABSTRACT_SETTING(MapDelegate, ProgressMapDelegate)  // null: the map isn't changed
    ABSTRACT_SETTING(Action, OnRouletteClicked)
    ABSTRACT_SETTING(Action, OnBuilderClicked)
    ABSTRACT_SETTING(Action, OnSettingsClicked)
    ABSTRACT_SETTING(Action, OnShopClicked)
};

// With nothing else set, there is no bonus level, the roulette is available, and money and keys
// come from TemplateServices.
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
