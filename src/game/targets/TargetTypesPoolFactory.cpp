/*
 * Gives a level its pool of target types: bonus environments map to a fixed set, and others ask
 * the shop service for the unlocked targets. On that second path the default targets are unlocked
 * first, so asking for the pool can change the shop's state although the methods are const.
 */
#include "game/targets/TargetTypesPoolFactory.h"

#include "game/DataHub.h"
#include "game/base/TargetTypeExtension.h"
#include "game/shop/ShopService.h"
#include "game/targets/TargetsData.h"

namespace Mirovane {

std::vector<TargetType> TargetTypesPoolFactory::Create(EnvironmentType environmentType) const {
    static const OrderedMap<EnvironmentType, TargetTypeSet> bonusLevelSets{
        {EnvironmentType::BonusKitchen, TargetTypeSet::Kitchen}, {EnvironmentType::MinigunKitchen, TargetTypeSet::Kitchen},
        {EnvironmentType::BonusPirates, TargetTypeSet::Pirates}, {EnvironmentType::BonusIsles, TargetTypeSet::Isles},
        {EnvironmentType::BonusIsles02, TargetTypeSet::Isles02}, {EnvironmentType::BonusIsles03, TargetTypeSet::Isles03}};
    if (const TargetTypeSet* set = bonusLevelSets.Find(environmentType)) return TargetTypeExtension::GetTypesBySet(*set);
    return GetUnlockedTargetTypes();
}

std::vector<TargetType> TargetTypesPoolFactory::GetUnlockedTargetTypes() const {
    // Must come before the query below, or a default target that isn't unlocked yet would be
    // absent from this pool.
    EnsureUnlockedByDefaultTargets();
    std::vector<TargetType> types;
    for (const ShopItemPtr& item : ShopServiceExtension::GetUnlockedItems(shopService, InventoryItemType::Target))
        types.push_back(item->InventoryItem.AsTarget());
    return types;
}

void TargetTypesPoolFactory::EnsureUnlockedByDefaultTargets() const {
    bool isAnyNew = false;  // also for old players, if an update adds one
    // The |= calls TryUnlockItem for every type; a short-circuiting || would stop unlocking after
    // the first new one.
    for (const TargetType type : Data::DataHub::Instance().Targets()->TargetsUnlockedByDefault())
        isAnyNew |= shopService.TryUnlockItem(type, false) != nullptr;
    if (isAnyNew) shopService.ResetNewItems(InventoryItemType::Target);
}

}  // namespace Mirovane
