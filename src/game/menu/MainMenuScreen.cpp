/*
 * Shows one of three play buttons according to the next level's type and starts the game when it
 * is clicked. OnWake builds the table from type to button, which RefreshStartButton then reads. It
 * also opens a panel whenever a lobby item is unlocked.
 */
#include "game/menu/MainMenuScreen.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelTypeExtension.h"
#include "game/base/MetaEvents.h"
#include "game/levels/LevelService.h"
#include "game/lobby/LobbyItemUnlockedPanel.h"

namespace Mirovane::Gui {

void MainMenuScreen::OnWake() {
    // Covers every level type, so the lookup with at() in RefreshStartButton finds an entry.
    // Several types may share a button.
    for (const LevelType type : EnumValues<LevelType>()) {
        if (type == LevelType::Boss) startButtonsByType[type] = buttonBossLevel;
        else startButtonsByType[type] = LevelTypeExtension::IsBonus(type) ? buttonBonusLevel : buttonStart;
    }
    RefreshStartButton();
}

void MainMenuScreen::RefreshStartButton() {
    const Button* shown = startButtonsByType.at(ServicesHub::Instance().LevelService().GetLevelInfo().LevelType());
    for (Button* button : {buttonStart.Get(), buttonBonusLevel.Get(), buttonBossLevel.Get()}) button->Owner().SetActive(button == shown);
}

void MainMenuScreen::OnEnable() {
    // All three are connected, hidden ones included, so RefreshStartButton can switch between them
    // without reconnecting anything.
    for (Button* button : {buttonStart.Get(), buttonBonusLevel.Get(), buttonBossLevel.Get()})
        Listen(button->Click, &MainMenuScreen::ButtonStart_OnClick);
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemUnlocked, &MainMenuScreen::LobbyEvents_OnItemUnlocked);
}

void MainMenuScreen::ButtonStart_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::Grinding); }
void MainMenuScreen::LobbyEvents_OnItemUnlocked(const std::string& itemId) { LobbyItemUnlockedPanel::Create(itemId); }

}  // namespace Mirovane::Gui
