#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// An item in the lobby that the player can buy.
class ILobbyItem {
public:
    virtual ~ILobbyItem() = default;
    virtual const std::string& Id() const = 0;
    virtual void SetActive(bool isActive) = 0;

    /// The id of the nearest item above this component. Throws if there is none.
    static const std::string& IdOf(const Component& part);
};

class LobbyItem final : public Component, public ILobbyItem {
public:
    const std::string& Id() const override { return id; }
    void SetActive(bool isActive) override { Owner().SetActive(isActive); }

    // For tools that write ids into templates; currently unused.
    static std::vector<std::string> GetItemIds();
    static bool ValidateId(const std::string& itemId);

private:
    std::string id;
    REFLECT(LobbyItem, Component, id)
};

}  // namespace Mirovane::Lobby
