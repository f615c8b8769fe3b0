#pragma once
#include "game/GameManager.h"
#include "tools/menu/DevContent.h"

namespace Mirovane {

/// Adds the developer menu to the game, with settings for recording videos: ./play --developer, then F10 or four
/// fingers. Changes are restored in the next run, except which colour preset was selected. Nothing is loaded until there
/// is something to restore or the menu is opened.
class RecordingMenu final : public Component {
public:
    /// No-op if the scene doesn't contain the game, or already has the older menu.
    static void Install();

protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    void GameManager_OnGameStateWillChange(GameManager* manager, GameStateType next);
    void Build();

    bool isBuilt = false;
    REFLECT(RecordingMenu, Component)
};

}  // namespace Mirovane
