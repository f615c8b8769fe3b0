#pragma once
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

/// An item that consists of many small parts throughout the room, which are visible together with it.
class CounterItemConverter : public Component, public ILobbyItem {
public:
    static std::vector<std::string> GetAllItemIds() { return LobbyItem::GetItemIds(); }
    const std::string& Id() const override { return itemId; }
    void SetActive(bool isActive) override { Owner().SetActive(isActive); }

protected:
    void OnWake() override;
    void OnEnable() override { SetPartsActive(true); }
    void OnDisable() override { SetPartsActive(false); }

    virtual Transform& Parent() const = 0;
    /// Lower-case suffix of the parts' names.
    virtual std::string_view Suffix() const = 0;

private:
    void SetPartsActive(bool isActive);

    std::string itemId;
    std::vector<Ref<SceneObject>> parts;
    REFLECT(CounterItemConverter, Component, itemId)
};

}  // namespace Mirovane::Lobby
