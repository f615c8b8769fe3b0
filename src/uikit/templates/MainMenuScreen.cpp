/*
 * Fills the main menu from its settings and connects its buttons to the click handlers. Each part
 * that a template may lack is checked before use.
 */
#include "uikit/templates/MainMenuScreen.h"

namespace Modules::UiKit {

void MainMenuScreen::OnEnable() {
    MainScreenBase::OnEnable();
    if (settingsButton) Listen(settingsButton->Click, &MainMenuScreen::SettingsButton_OnClick);
    if (rouletteButton) Listen(rouletteButton->Click, &MainMenuScreen::RouletteButton_OnClick);
    if (fairButton) Listen(fairButton->Click, &MainMenuScreen::FairButton_OnClick);
    if (shopButton) Listen(shopButton->Click, &MainMenuScreen::ShopButton_OnClick);
    // The screen can be enabled before Initialize has stored any settings, hence the check. On a
    // later enabling the balance is queried afresh.
    if (settings && moneyWidget) moneyWidget->SetMoneyCount(settings->GetCurrencyAmount()());
}

void MainMenuScreen::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    // Only the events are moved; the settings are still needed for the cast below.
    MainScreenBase::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<IMainMenuSettings>(screenSettings);
    if (bonusPanel) bonusPanel->SetActive(settings->IsBonusLevel()());
    if (keys) keys->Initialize(settings->KeysCount()());
    if (moneyWidget) moneyWidget->Initialize(settings->GetCurrencyAmount()());
    if (rouletteButton) rouletteButton->Owner().SetActive(settings->IsRouletteAvailable()());
    // This return skips the rest of the method, so steps that don't concern the map belong above
    // it.
    if (!progressMap || !settings->ProgressMapDelegate()) return;
    progressMap->Init(settings->ProgressMapDelegate());
    progressMap->Play();
}

}  // namespace Modules::UiKit
