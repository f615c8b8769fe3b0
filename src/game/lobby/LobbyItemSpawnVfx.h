#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Smoke and stars around a lobby item that was just bought.
class LobbyItemSpawnVfx final : public Component {
public:
    /// Plays the item's own effect, or the common one, for two seconds.
    static void Spawn(Transform* anchor, const std::string& itemId);

protected:
    void OnEnable() override;

private:
    void LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId);

    std::vector<Ref<Transform>> spawnVfxAnchors;
    REFLECT(LobbyItemSpawnVfx, Component, spawnVfxAnchors)
};

}  // namespace Mirovane::Lobby
