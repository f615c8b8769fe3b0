#pragma once
#include "game/lobby/LobbyScene.h"

namespace Mirovane {

/// Presents the player's best trophy in the lobby. A player without any is given the first one.
/// To see it: ./play --scene NewTrophy
class NewTrophyScene final : public LobbyScene {
public:
    void Enter() override;

protected:
    void Begin() override;
    void OnDestroy() override;

private:
    void ShowTrophy();
    static TrophyType FindBestTrophy();

    Ref<SceneObject> shelfPrefab;
    REFLECT(NewTrophyScene, LobbyScene, shelfPrefab)
};

}  // namespace Mirovane
