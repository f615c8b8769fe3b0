#pragma once
#include "game/gui/ScreenService.h"

namespace Mirovane::Gui {

/// The main menu. The look of its play button depends on the next level.
class MainMenuScreen final : public ScreenBase {
public:
    void RefreshStartButton();

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ButtonStart_OnClick();
    void LobbyEvents_OnItemUnlocked(const std::string& itemId);

    Ref<Button> buttonStart, buttonBonusLevel, buttonBossLevel;
    OrderedMap<LevelType, Ref<Button>> startButtonsByType;
    REFLECT(MainMenuScreen, ScreenBase, buttonStart, buttonBonusLevel, buttonBossLevel)
};

}  // namespace Mirovane::Gui
