/*
 * Declares a main menu that holds no game state of its own: amounts and flags are queried from the
 * settings, and clicks are passed back through their actions. Initialize stores the settings, and
 * the click handlers rely on them.
 */
#pragma once
#include "uikit/templates/MainMenuKeys.h"
#include "uikit/templates/MainMenuSettings.h"
#include "uikit/templates/MainScreenBase.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::SceneObject;

/// The main menu. It displays its settings and reports clicks.
class MainMenuScreen : public MainScreenBase {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    // Like the other handlers, it uses the settings unchecked, so Initialize must have run before
    // a click arrives.
    void PlayButton_OnClick() override { settings->OnPlayClicked().Call(); }
    virtual void SettingsButton_OnClick() { settings->OnSettingsClicked().Call(); }
    virtual void RouletteButton_OnClick() { settings->OnRouletteClicked().Call(); }
    // The fair button is reported through the builder action; there is no separate one for it.
    virtual void FairButton_OnClick() { settings->OnBuilderClicked().Call(); }
    virtual void ShopButton_OnClick() { settings->OnShopClicked().Call(); }

private:
    // All of these are optional in a template.
    Ref<MoneyWidget> moneyWidget;
    Ref<ProgressMap::ProgressMap> progressMap;
    Ref<SceneObject> bonusPanel;
    Ref<MainMenuKeys> keys;
    Ref<Button> settingsButton, rouletteButton, fairButton, shopButton;
    // Null until Initialize; OnEnable tests it for that reason.
    std::shared_ptr<IMainMenuSettings> settings;

    REFLECT(MainMenuScreen, MainScreenBase, moneyWidget, progressMap, bonusPanel, keys, settingsButton, rouletteButton, fairButton,
            shopButton)
};

}  // namespace Modules::UiKit
