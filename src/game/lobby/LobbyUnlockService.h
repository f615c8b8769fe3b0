#pragma once
#include <memory>
#include <optional>

#include "game/base/GameEventService.h"
#include "game/base/PrefsService.h"

namespace Mirovane::Data {
class ILobbyData;
class LobbyItemAssetData;
}  // namespace Mirovane::Data

namespace Hc::Services {

/// Which lobby items the player has. They are bought in a fixed order.
class ILobbyUnlockService {
public:
    virtual ~ILobbyUnlockService() = default;
    /// nullopt if everything has been bought.
    virtual std::optional<std::string> GetNextItemIdToUnlock() = 0;
    virtual void UnlockItem(const std::string& itemId) = 0;
    virtual const std::vector<std::string>& GetUnlockedItemIds() = 0;
    /// The item's index in that order; throws if it has none.
    virtual int GetItemOrderIndex(const std::string& itemId) = 0;
};

/// The ids of the items bought, in order of purchase.
class UnlockedItemsStorage {
public:
    explicit UnlockedItemsStorage(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}
    /// Excludes items that no longer exist.
    const std::vector<std::string>& GetUnlockedItemIds();
    void UnlockItemById(const std::string& itemId);

private:
    std::shared_ptr<IPrefsService> prefsService;
    std::optional<std::vector<std::string>> unlockedItemIdsCache;
};

class LobbyUnlockServiceImpl final : public Object, public ILobbyUnlockService {
public:
    LobbyUnlockServiceImpl(std::shared_ptr<Mirovane::Services::Events::IGameEventService> gameEventService,
                           std::shared_ptr<IPrefsService> prefsService);

    std::optional<std::string> GetNextItemIdToUnlock() override;
    void UnlockItem(const std::string& itemId) override;
    const std::vector<std::string>& GetUnlockedItemIds() override { return unlockedItemsStorage.GetUnlockedItemIds(); }
    int GetItemOrderIndex(const std::string& itemId) override;

private:
    std::shared_ptr<Mirovane::Services::Events::IGameEventService> gameEventService;
    UnlockedItemsStorage unlockedItemsStorage;
    Mirovane::Data::ILobbyData* lobbyData;
};

namespace LobbyUnlockServiceExtension {
/// Null if everything has been bought.
Mirovane::Data::LobbyItemAssetData* GetItemToBuyAssetData(ILobbyUnlockService& lobbyUnlockService);
bool IsBuyingAvailable(ILobbyUnlockService& lobbyUnlockService, int moneyNow);
inline int GetUnlockedItemsCount(ILobbyUnlockService& lobbyUnlockService) {
    return static_cast<int>(lobbyUnlockService.GetUnlockedItemIds().size());
}
}  // namespace LobbyUnlockServiceExtension

}  // namespace Hc::Services
