#pragma once
#include "game/GameManager.h"
#include "tools/menu/DevContent.h"

namespace Mirovane {

/// Brings the menu into the game for those who record films of it: ./play --developer, then F10 or four fingers. What it
/// changed is there again in the next run. Until there is something to bring back, or somebody opens it, nothing of it is loaded.
class RecordingMenu final : public Component {
public:
    /// Only where the game is.
    static void Install();

protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    void GameManager_OnGameStateWillChange(GameManager* manager, GameStateType next);
    void DevContent_OnActiveStateChanged(bool isActive);
    void Build();

    bool isBuilt = false;
    REFLECT(RecordingMenu, Component)
};

}  // namespace Mirovane
