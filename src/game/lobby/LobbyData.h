/*
 * Defines the lobby settings as an interface, with one implementation backed by an asset and one
 * with fixed values. Callers use the interface, so either can stand behind it. Id lists are
 * returned by value, so a caller can sort its list without touching the settings.
 */
#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"
#include "game/lobby/LobbyItemAssetData.h"

namespace Mirovane::Data {

/// Settings of the lobby room: its items, and how often its panels appear.
class ILobbyData {
public:
    virtual ~ILobbyData() = default;
    virtual std::vector<std::string> AllItemItemIds() const = 0;
    virtual std::vector<std::string> UnlockItemIdsOrder() const = 0;
    // Levels that must pass between two flights over the fair; LobbyRoomServiceImpl compares it
    // with the current level minus that of the last flight.
    virtual int FunFairShowLevelInterval() const = 0;
    virtual int UnlockWelcomePanelShowLevelInterval() const = 0;
    virtual LobbyItemAssetData* GetItemData(const std::string& id) const = 0;
};

class LobbyData final : public Asset, public ILobbyData {
public:
    static constexpr const char* LogTag = "[LobbyData] ";

    std::vector<std::string> AllItemItemIds() const override { return allItemIds; }
    std::vector<std::string> UnlockItemIdsOrder() const override { return unlockItemIdsOrder; }
    int FunFairShowLevelInterval() const override { return funFairShowLevelInterval; }
    int UnlockWelcomePanelShowLevelInterval() const override { return unlockWelcomePanelShowLevelInterval; }
    LobbyItemAssetData* GetItemData(const std::string& itemId) const override;
    // With the folder "Lobby" and the id "bar" this gives "Lobby/Items/Data_Lobby_Items_bar".
    std::string GetResourcesPath(const std::string& itemId) const { return dataFolder + "/Items/Data_Lobby_Items_" + itemId; }
    /// True if all ids belong to the lobby.
    bool ValidateIds(const std::vector<std::string>& itemIds) const;
    /// Items that are never offered.
    std::vector<std::string> GetUnusedItemIds() const;

private:
    std::string dataFolder;
    std::vector<std::string> allItemIds;
    // Ids that are in allItemIds but not here are what GetUnusedItemIds returns.
    std::vector<std::string> unlockItemIdsOrder;
    int funFairShowLevelInterval = 0;
    int unlockWelcomePanelShowLevelInterval = 0;
    REFLECT(LobbyData, Asset, dataFolder, allItemIds, unlockItemIdsOrder, funFairShowLevelInterval, unlockWelcomePanelShowLevelInterval)
};

/// An empty lobby; this is what the game uses.
class LobbyDataMock final : public ILobbyData {
public:
    std::vector<std::string> AllItemItemIds() const override { return {}; }
    std::vector<std::string> UnlockItemIdsOrder() const override { return {}; }
    // After a first flight the next one is due only 99999 levels later.
    int FunFairShowLevelInterval() const override { return 99999; }
    int UnlockWelcomePanelShowLevelInterval() const override { return 99999; }
    // There are no items to look up, so a call throws rather than returning null.
    LobbyItemAssetData* GetItemData(const std::string&) const override { throw NotImplementedError(); }
};

}  // namespace Mirovane::Data
