#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A thing in the lobby that the player buys.
class ILobbyItem {
public:
    virtual ~ILobbyItem() = default;
    virtual const std::string& Id() const = 0;
    virtual void SetActive(bool isActive) = 0;

    /// Of the nearest one above a part of it. There must be one.
    static const std::string& IdOf(const Component& part);
};

class LobbyItem final : public Component, public ILobbyItem {
public:
    const std::string& Id() const override { return id; }
    void SetActive(bool isActive) override { Owner().SetActive(isActive); }

    // For whoever writes the id into a template.
    static std::vector<std::string> GetItemIds();
    static bool ValidateId(const std::string& itemId);

private:
    std::string id;
    REFLECT(LobbyItem, Component, id)
};

}  // namespace Mirovane::Lobby
