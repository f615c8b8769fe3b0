#pragma once
#include "game/lobby/LobbyScene.h"

namespace Mirovane {

/// A new trophy comes to the lobby, the best that the player has: ./play --scene NewTrophy. Whoever has none
/// is given his first.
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
