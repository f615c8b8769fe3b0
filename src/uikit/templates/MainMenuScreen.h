#pragma once
#include "engine/ui/Button.h"
#include "uikit/templates/ProgressMap.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::SceneObject;

class IMainMenuSettings : public IScreenSettings {
public:
    using MapDelegate = std::shared_ptr<ProgressMap::IProgressMapDelegate>;

    ASKED(Action, OnPlayClicked)
    ASKED(IntQuery, GetCurrencyAmount)
    ASKED(IntQuery, KeysCount)
    ASKED(BoolQuery, IsBonusLevel)
    ASKED(BoolQuery, IsRouletteAvailable)
    ASKED(MapDelegate, ProgressMapDelegate)  // none leaves the map alone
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

/// The base of front pages: all have a way into the game.
class MainScreenBase : public UiScreen {
protected:
    void OnEnable() override { Listen(playButton->Click, &MainScreenBase::PlayButton_OnClick); }
    virtual void PlayButton_OnClick() {}

private:
    Ref<Button> playButton;
    REFLECT(MainScreenBase, UiScreen, playButton)
};

/// A row of keys: as many are seen as the player has.
class MainMenuKeys final : public Engine::Component {
public:
    void Initialize(int keysCount) {
        for (size_t i = 0; i < keys.size(); ++i) keys[i]->SetActive(static_cast<int>(i) < keysCount);
    }

private:
    std::vector<Ref<SceneObject>> keys;
    REFLECT(MainMenuKeys, Engine::Component, keys)
};

/// The front page. It shows what it is told, and tells what was clicked.
class MainMenuScreen : public MainScreenBase {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void PlayButton_OnClick() override { settings->OnPlayClicked().Call(); }
    virtual void SettingsButton_OnClick() { settings->OnSettingsClicked().Call(); }
    virtual void RouletteButton_OnClick() { settings->OnRouletteClicked().Call(); }
    virtual void FairButton_OnClick() { settings->OnBuilderClicked().Call(); }
    virtual void ShopButton_OnClick() { settings->OnShopClicked().Call(); }

private:
    // A template may lack any of them.
    Ref<MoneyWidget> moneyWidget;
    Ref<ProgressMap::ProgressMap> progressMap;
    Ref<SceneObject> bonusPanel;
    Ref<MainMenuKeys> keys;
    Ref<Button> settingsButton, rouletteButton, fairButton, shopButton;
    std::shared_ptr<IMainMenuSettings> settings;

    REFLECT(MainMenuScreen, MainScreenBase, moneyWidget, progressMap, bonusPanel, keys, settingsButton, rouletteButton, fairButton,
            shopButton)
};

}  // namespace Modules::UiKit
