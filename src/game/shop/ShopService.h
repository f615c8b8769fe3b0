#pragma once
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TimeService.h"
#include "game/shop/InventoryService.h"
#include "game/shop/ShopData.h"

namespace Mirovane {

/// An entry in the shop's catalogue, shared by everything that displays it.
class ShopItem final : public Object {
public:
    ShopItem(const Mirovane::InventoryItem& item, bool isUnlocked) : InventoryItem(item), IsUnlocked(isUnlocked) {}

    Mirovane::InventoryItem InventoryItem;
    bool IsUnlocked;
    bool IsNew = false;    // won in this run and not looked at yet
    float UnlockedAt = 0;  // game time at which it was unlocked in this run

    /// Shown as a question mark while locked.
    bool IsUnknown() const { return !IsUnlocked; }
    std::string ToString() const;
};

using ShopItemPtr = std::shared_ptr<ShopItem>;

class RewardItemsController;

}  // namespace Mirovane

namespace Hc::Services {

/// The catalogue of collectible items. The only place that unlocks items and selects skins.
class IShopService {
public:
    virtual ~IShopService() = default;
    /// Unlocked items come first.
    virtual const std::vector<Mirovane::ShopItemPtr>& AllItems() = 0;
    virtual std::vector<Mirovane::ShopItemPtr> GetItems(Mirovane::InventoryItemType itemType) = 0;
    virtual bool IsItemSelectable(const Mirovane::ShopItem& item) = 0;
    virtual bool IsItemSelected(const Mirovane::ShopItem& item) = 0;
    virtual bool TrySelectItem(const Mirovane::ShopItemPtr& item) = 0;
    /// The entry if this call has unlocked it, otherwise null.
    virtual Mirovane::ShopItemPtr TryUnlockItem(const Mirovane::InventoryItem& item, bool select) = 0;
    virtual Mirovane::ShopItemPtr TryUnlockRandomItem(Mirovane::InventoryItemType itemType, bool select) = 0;
    virtual bool HasNewItems() = 0;
    virtual bool HasNewItems(Mirovane::InventoryItemType itemType) = 0;
    /// New items, most recent first.
    virtual std::vector<Mirovane::ShopItemPtr> GetItemsToHighlight() = 0;
    virtual void ResetNewItems() = 0;
    virtual void ResetNewItems(Mirovane::InventoryItemType itemType) = 0;
    /// True if items of this type are sold at all.
    virtual bool CanUnlockWithMoney(Mirovane::InventoryItemType itemType) = 0;
    /// True if there is a locked one, and the player can afford it.
    virtual bool IsUnlockWithMoneyAvailable(Mirovane::InventoryItemType itemType) = 0;
    virtual std::vector<Mirovane::InventoryItemType> GetItemTypesUnlockWithMoneyAvailable() = 0;
    virtual Mirovane::RewardItemsController& RewardItemsController() = 0;
};

class ShopService final : public Object, public IShopService {
public:
    ShopService(std::shared_ptr<IInventoryService> inventoryService, std::shared_ptr<IPlayerDataService> playerDataService,
                std::shared_ptr<ICurrencyService> currencyService, std::shared_ptr<Mirovane::IGameEventService> gameEventService,
                std::shared_ptr<ITimeService> timeService, std::shared_ptr<IPrefsService> prefsService);
    ~ShopService() override;

    const std::vector<Mirovane::ShopItemPtr>& AllItems() override { return allItems; }
    std::vector<Mirovane::ShopItemPtr> GetItems(Mirovane::InventoryItemType itemType) override;
    bool IsItemSelectable(const Mirovane::ShopItem& item) override;
    bool IsItemSelected(const Mirovane::ShopItem& item) override;
    bool TrySelectItem(const Mirovane::ShopItemPtr& item) override;
    Mirovane::ShopItemPtr TryUnlockItem(const Mirovane::InventoryItem& item, bool select) override;
    Mirovane::ShopItemPtr TryUnlockRandomItem(Mirovane::InventoryItemType itemType, bool select) override;
    bool HasNewItems() override { return !GetItemsToHighlight().empty(); }
    bool HasNewItems(Mirovane::InventoryItemType itemType) override;
    std::vector<Mirovane::ShopItemPtr> GetItemsToHighlight() override;
    void ResetNewItems() override;
    void ResetNewItems(Mirovane::InventoryItemType itemType) override;
    bool CanUnlockWithMoney(Mirovane::InventoryItemType itemType) override;
    bool IsUnlockWithMoneyAvailable(Mirovane::InventoryItemType itemType) override;
    std::vector<Mirovane::InventoryItemType> GetItemTypesUnlockWithMoneyAvailable() override;
    Mirovane::RewardItemsController& RewardItemsController() override { return *rewardItemsController; }
    bool IsItemUnlocked(const Mirovane::InventoryItem& item);  // currently unused

private:
    Mirovane::ShopItemPtr Find(const Mirovane::InventoryItem& item) const;
    void Sort();

    std::shared_ptr<IInventoryService> inventoryService;
    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<ICurrencyService> currencyService;
    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    std::shared_ptr<ITimeService> timeService;
    Mirovane::Data::ShopData* shopData;
    std::vector<Mirovane::ShopItemPtr> allItems;
    std::unique_ptr<Mirovane::RewardItemsController> rewardItemsController;
};

namespace ShopServiceExtension {
std::vector<Mirovane::ShopItemPtr> GetUnlockedItems(IShopService& shopService, Mirovane::InventoryItemType itemType);
inline int GetUnlockedCount(IShopService& shopService, Mirovane::InventoryItemType itemType) {
    return static_cast<int>(GetUnlockedItems(shopService, itemType).size());
}
}  // namespace ShopServiceExtension

}  // namespace Hc::Services

namespace Mirovane {

/// Returns prizes of a type in the configured order, cyclically, skipping those already owned.
class RewardItemsController {
public:
    RewardItemsController(Data::ShopData* shopData, std::shared_ptr<IPrefsService> prefsService, IShopService& shopService)
        : shopData(shopData), prefsService(std::move(prefsService)), shopService(shopService) {}

    /// The next prize that the player doesn't own. Each call moves on, whether or not the last one was unlocked.
    Data::RewardItemPtr GetNextRewardItem(InventoryItemType itemType);
    int GetLockedCount(InventoryItemType itemType);
    int GetRewardItemIndex(InventoryItemType itemType);
    void SetRewardItemIndex(InventoryItemType itemType, int value);

private:
    Data::ShopData* shopData;
    std::shared_ptr<IPrefsService> prefsService;
    IShopService& shopService;
};

/// A reward, and how many stars the player has while it is being unlocked. Currently unused.
struct UnlockItemProgress {
    Data::RewardItemPtr RewardItem;
    int StartStars = 0, EndStars = 0;
};

/// Records what is unlocked during its lifetime.
class ShopUnlockObserver final : public Component {
public:
    static ShopUnlockObserver* Create(const std::string& name);
    std::vector<ShopItemPtr> GetUnlockedItems(InventoryItemType itemType) const;
    void Clear() { unlockedItems.clear(); }

protected:
    void OnEnable() override;

private:
    void ShopEvents_OnItemUnlocked(const ShopItemPtr& item) { unlockedItems.push_back(item); }
    std::vector<ShopItemPtr> unlockedItems;
    REFLECT(ShopUnlockObserver, Component)
};

}  // namespace Mirovane
