/*
 * Builds one catalogue of shared item entries from the configured rewards, the starting items, the
 * default targets and the inventory, then changes those entries in place as items are unlocked,
 * selected or looked at. A random unlock goes from the cyclic prize picker through the inventory
 * to the entry, and then out as an event that observers record. The inventory decides whether an
 * item is newly owned, player data holds the selected skins, and the prefs hold the picker's
 * position. Money is only compared with the price here; the caller deducts it.
 */
#include "game/shop/ShopService.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/targets/TargetsData.h"

namespace Mirovane {

std::string ShopItem::ToString() const {
    return fmt::format("{} Unlocked: {} New: {}", InventoryItem.ToString(), IsUnlocked ? "True" : "False", IsNew ? "True" : "False");
}

// Walks the rewards at most once round from the saved position. With 4 rewards, position 3, and
// rewards 3 and 0 owned, it returns reward 1 and saves 2. If all are owned or null, it returns
// null and the position ends where it started. Each non-null reward must create an inventory item,
// because the result is dereferenced.
Data::RewardItemPtr RewardItemsController::GetNextRewardItem(InventoryItemType itemType) {
    const std::vector<Data::RewardItemPtr> rewards = shopData->GetRewardItems(itemType);
    if (rewards.empty()) return nullptr;
    std::vector<InventoryItem> owned;
    for (const ShopItemPtr& item : shopService.GetItems(itemType))
        if (item->IsUnlocked) owned.push_back(item->InventoryItem);

    const int count = static_cast<int>(rewards.size());
    // Brings any saved number into 0..count-1, since the list may have become shorter and % keeps
    // the sign of a negative number. With 5 rewards, 7 becomes 2 and -1 becomes 4.
    const int start = (GetRewardItemIndex(itemType) % count + count) % count;
    int index = start;
    Data::RewardItemPtr found = nullptr;
    do {
        Data::RewardItemPtr reward = rewards[static_cast<size_t>(index)];
        index = (index + 1) % count;
        if (reward && std::find(owned.begin(), owned.end(), *reward->CreateInventoryItem()) == owned.end()) found = reward;
    } while (!found && index != start);
    SetRewardItemIndex(itemType, index);
    return found;
}

// Counts rewards, not catalogue entries. A null reward, or one that was excluded from the
// catalogue, has no locked entry to match and adds nothing: of 10 rewards with 1 excluded and 6
// unlocked, 3 are counted.
int RewardItemsController::GetLockedCount(InventoryItemType itemType) {
    const std::vector<ShopItemPtr> items = shopService.GetItems(itemType);
    const std::vector<Data::RewardItemPtr> rewards = shopData->GetRewardItems(itemType);
    return static_cast<int>(std::count_if(rewards.begin(), rewards.end(), [&](const Data::RewardItemPtr& reward) {
        return reward && std::any_of(items.begin(), items.end(), [&](const ShopItemPtr& item) {
                   return !item->IsUnlocked && item->InventoryItem == *reward->CreateInventoryItem();
               });
    }));
}

// Each type has its own saved position, which is 0 until one has been stored.
int RewardItemsController::GetRewardItemIndex(InventoryItemType itemType) {
    return prefsService->GetInt(Hc::PrefsKeys::Shop::GetRewardItemIndexKey(itemType), 0);
}
void RewardItemsController::SetRewardItemIndex(InventoryItemType itemType, int value) {
    prefsService->SetInt(Hc::PrefsKeys::Shop::GetRewardItemIndexKey(itemType), value);
}

ShopUnlockObserver* ShopUnlockObserver::Create(const std::string& name) {
    return SceneObject::Create("ShopUnlockObserver_" + name)->AddComponent<ShopUnlockObserver>();
}

void ShopUnlockObserver::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ShopEvents().ItemUnlocked, &ShopUnlockObserver::ShopEvents_OnItemUnlocked);
}

// Filters a copy, so the record itself stays whole until Clear. Items come in the order of their
// unlocking, and the pointers are shared with the catalogue, so they show the entries' present
// state.
std::vector<ShopItemPtr> ShopUnlockObserver::GetUnlockedItems(InventoryItemType itemType) const {
    std::vector<ShopItemPtr> items = unlockedItems;
    std::erase_if(items, [itemType](const ShopItemPtr& item) { return item->InventoryItem.ItemType() != itemType; });
    return items;
}

}  // namespace Mirovane

namespace Hc::Services {

using namespace Mirovane;

namespace {

// The order matters: GetItemTypesUnlockWithMoneyAvailable keeps it, and the shop screen opens the
// first type in that result.
constexpr InventoryItemType itemTypesUnlockableWithMoney[] = {InventoryItemType::Grindable, InventoryItemType::Cannon,
                                                              InventoryItemType::Grinder, InventoryItemType::Target};

/// Items of the bonus and boss levels are never sold.
bool IsExcluded(const InventoryItem& item) {
    // Lower case makes the word search below ignore case. The words match anywhere in the name,
    // whereas "none" has to be the whole name.
    const std::string name = ToLower(item.ValueName());
    if (name == "none") return true;
    for (const std::string_view word : {"kitchen", "pirate", "boss", "surprise", "isles"})
        if (name.find(word) != std::string::npos) return true;
    return false;
}

}  // namespace

// The catalogue has to be complete before the starting items are unlocked at the end, because
// TryUnlockItem works only on items that Find can see. The parameters have been moved from by the
// time the body runs, so it uses the members, except for prefs, which is still to be handed on.
ShopService::ShopService(std::shared_ptr<IInventoryService> inventory, std::shared_ptr<IPlayerDataService> playerData,
                         std::shared_ptr<ICurrencyService> currency, std::shared_ptr<IGameEventService> events,
                         std::shared_ptr<ITimeService> time, std::shared_ptr<IPrefsService> prefs)
    : inventoryService(std::move(inventory)),
      playerDataService(std::move(playerData)),
      currencyService(std::move(currency)),
      gameEventService(std::move(events)),
      timeService(std::move(time)),
      shopData(Data::DataHub::Instance().Shop()) {
    shopData->LogMistakes();
    const auto add = [this](const InventoryItem& item) {
        if (!IsExcluded(item)) allItems.push_back(std::make_shared<ShopItem>(item, inventoryService->HasItem(item)));
    };
    // Within the unlocked and the locked group, entries keep the order in which they are added, so
    // this list of types and the order of the loops below decide the order of AllItems.
    for (const InventoryItemType type :
         {InventoryItemType::Cannon, InventoryItemType::Grindable, InventoryItemType::Grinder, InventoryItemType::Target})
        for (const Data::RewardItemPtr& reward : shopData->GetRewardItems(type))
            if (reward) add(*reward->CreateInventoryItem());
    for (const InventoryItem& item : Skins::StartingInventoryItems()) add(item);
    for (const TargetType target : Data::DataHub::Instance().Targets()->TargetsUnlockedByDefault()) add(target);
    for (const InventoryItem& item : inventoryService->GetAllItems())
        if (!Find(item)) add(item);  // no longer on offer
    Sort();

    rewardItemsController = std::make_unique<Mirovane::RewardItemsController>(shopData, std::move(prefs), *this);
    // Passing false keeps the skins that the player has selected. Each item that the inventory
    // accepts raises an unlock event during construction.
    for (const InventoryItem& item : Skins::StartingInventoryItems()) TryUnlockItem(item, false);
}

// Defined here because unique_ptr needs the complete RewardItemsController to delete it, and the
// header only declares that class ahead of ShopService.
ShopService::~ShopService() = default;

// Moves unlocked entries to the front and otherwise keeps the order. With B and D unlocked, A B C
// D becomes B D A C; unlocking C then gives B D C A. Entries change their index, so hold on to the
// pointer rather than a position.
void ShopService::Sort() {
    std::stable_partition(allItems.begin(), allItems.end(), [](const ShopItemPtr& item) { return item->IsUnlocked; });
}

ShopItemPtr ShopService::Find(const InventoryItem& item) const {
    const auto found = std::find_if(allItems.begin(), allItems.end(), [&](const ShopItemPtr& each) { return each->InventoryItem == item; });
    return found == allItems.end() ? nullptr : *found;
}

// The vector is a copy that callers may filter, but its entries are the catalogue's own, so a
// change to one is seen everywhere.
std::vector<ShopItemPtr> ShopService::GetItems(InventoryItemType itemType) {
    std::vector<ShopItemPtr> items = allItems;
    std::erase_if(items, [itemType](const ShopItemPtr& item) { return item->InventoryItem.ItemType() != itemType; });
    return items;
}

// Targets can be collected but not selected. None is a caller's error and throws instead of
// returning false.
bool ShopService::IsItemSelectable(const ShopItem& item) {
    if (item.InventoryItem.ItemType() == InventoryItemType::None) throw InvalidOperationError();
    return item.InventoryItem.ItemType() != InventoryItemType::Target;
}

bool ShopService::IsItemSelected(const ShopItem& item) {
    const Services::Skins& skins = playerDataService->Skins();
    switch (item.InventoryItem.ItemType()) {
        case InventoryItemType::Cannon:
            return skins.CannonSkin() == item.InventoryItem.AsCannonSkin();
        case InventoryItemType::Grindable:
            return skins.GrindableSkin() == item.InventoryItem.AsGrindable();
        case InventoryItemType::Grinder:
            return skins.GrinderSkin() == item.InventoryItem.AsGrinderSkin();
        case InventoryItemType::Target:
            return false;
        case InventoryItemType::None:
            break;
    }
    throw InvalidOperationError();
}

// The first check leaves only cannons, grinders and grindables, which is why the last branch needs
// no test of its own. A new selectable type would need its own branch before that. The event is
// raised even if the item was already selected.
bool ShopService::TrySelectItem(const ShopItemPtr& item) {
    if (!IsItemSelectable(*item) || !item->IsUnlocked) return false;
    Services::Skins& skins = playerDataService->Skins();
    const InventoryItem& value = item->InventoryItem;
    if (value.ItemType() == InventoryItemType::Cannon) skins.SetCannonSkin(value.AsCannonSkin());
    else if (value.ItemType() == InventoryItemType::Grinder) skins.SetGrinderSkin(value.AsGrinderSkin());
    else skins.SetGrindableSkin(value.AsGrindable());
    gameEventService->ShopEvents().SelectItem(item);
    return true;
}

// An item outside the catalogue returns null before the inventory is touched. If the inventory
// refuses the item, the entry keeps its flags and no event is raised.
ShopItemPtr ShopService::TryUnlockItem(const InventoryItem& item, bool select) {
    const ShopItemPtr entry = Find(item);
    if (!entry || !inventoryService->TryAddItem(entry->InventoryItem, true)) return nullptr;
    entry->IsUnlocked = true;
    entry->IsNew = true;
    entry->UnlockedAt = timeService->GameTime();
    // Sorting comes before both events, so listeners already see the item among the unlocked ones.
    Sort();
    // Has to follow the change of IsUnlocked, because TrySelectItem rejects locked items. As a
    // result, the selection event comes before the unlock event.
    if (select) TrySelectItem(entry);
    gameEventService->ShopEvents().UnlockItem(entry);
    return entry;
}

// The choice follows the configured cycle and isn't random. The saved position has already moved
// on even if the unlock then fails. Neither the balance nor the price is checked, so a paid unlock
// needs IsUnlockWithMoneyAvailable first and SpendMoney afterwards.
ShopItemPtr ShopService::TryUnlockRandomItem(InventoryItemType itemType, bool select) {
    const Data::RewardItemPtr reward = rewardItemsController->GetNextRewardItem(itemType);
    return reward ? TryUnlockItem(*reward->CreateInventoryItem(), select) : nullptr;
}

bool ShopService::HasNewItems(InventoryItemType itemType) {
    return std::any_of(allItems.begin(), allItems.end(),
                       [itemType](const ShopItemPtr& item) { return item->IsNew && item->InventoryItem.ItemType() == itemType; });
}

std::vector<ShopItemPtr> ShopService::GetItemsToHighlight() {
    std::vector<ShopItemPtr> items = allItems;
    std::erase_if(items, [](const ShopItemPtr& item) { return !item->IsNew; });
    // Items unlocked at the same time keep their catalogue order: times 12, 40, 40 give both 40s
    // as listed, then 12.
    std::stable_sort(items.begin(), items.end(), [](const ShopItemPtr& a, const ShopItemPtr& b) { return a->UnlockedAt > b->UnlockedAt; });
    return items;
}

void ShopService::ResetNewItems() {
    for (const ShopItemPtr& item : allItems) item->IsNew = false;
}

void ShopService::ResetNewItems(InventoryItemType itemType) {
    for (const ShopItemPtr& item : GetItems(itemType)) item->IsNew = false;
}

bool ShopService::CanUnlockWithMoney(InventoryItemType itemType) {
    return std::find(std::begin(itemTypesUnlockableWithMoney), std::end(itemTypesUnlockableWithMoney), itemType) !=
           std::end(itemTypesUnlockableWithMoney);
}

// A balance equal to the price is enough. The locked count comes last because it compares rewards
// with entries, which the two cheaper checks can often spare.
bool ShopService::IsUnlockWithMoneyAvailable(InventoryItemType itemType) {
    return CanUnlockWithMoney(itemType) && currencyService->GetMoney() >= shopData->OpenNewTicketsCost() &&
           rewardItemsController->GetLockedCount(itemType) > 0;
}

std::vector<InventoryItemType> ShopService::GetItemTypesUnlockWithMoneyAvailable() {
    std::vector<InventoryItemType> types(std::begin(itemTypesUnlockableWithMoney), std::end(itemTypesUnlockableWithMoney));
    std::erase_if(types, [this](InventoryItemType type) { return !IsUnlockWithMoneyAvailable(type); });
    return types;
}

bool ShopService::IsItemUnlocked(const InventoryItem& item) {
    const ShopItemPtr entry = Find(item);
    return entry && entry->IsUnlocked;
}

std::vector<ShopItemPtr> ShopServiceExtension::GetUnlockedItems(IShopService& shopService, InventoryItemType itemType) {
    std::vector<ShopItemPtr> items = shopService.GetItems(itemType);
    std::erase_if(items, [](const ShopItemPtr& item) { return !item->IsUnlocked; });
    return items;
}

}  // namespace Hc::Services
