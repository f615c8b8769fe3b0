#pragma once
#include "game/base/GameEventService.h"
#include "game/lobby/LobbyAnchors.h"
#include "game/lobby/LobbyItem.h"
#include "game/lobby/SupportingCharactersAnimations.h"

namespace Mirovane::Lobby {

/// The lobby: a bar with everything that the player has bought for it.
class LobbyRoomController final : public Component {
public:
    /// Call it once, before showing the room.
    void Initialize();
    void Show(const std::string& id);
    Lobby::SupportingCharactersAnimations* SupportingCharactersAnimations() const { return supportingCharactersAnimations; }

protected:
    void OnWake() override;

private:
    Ref<Lobby::SupportingCharactersAnimations> supportingCharactersAnimations;
    IGameEventService* gameEventService = nullptr;
    OrderedMap<std::string, Ref<ILobbyItem>> lobbyItemsById;

    REFLECT(LobbyRoomController, Component, supportingCharactersAnimations)
};

namespace LobbyRoomControllerExtension {
inline const LobbyAnchors& GetAnchors(const LobbyRoomController& room) { return room.Owner().RequireComponent<LobbyAnchors>(); }
}  // namespace LobbyRoomControllerExtension

}  // namespace Mirovane::Lobby
