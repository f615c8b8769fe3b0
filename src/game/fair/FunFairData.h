/*
 * Describes what can be built at the fair, in which order and at what price in hammers, and which
 * locations there are. The values are private and listed for reflection; other code reads them
 * through const accessors or, by item id, through FunFairDataExtension.
 */
#pragma once
#include <optional>

#include "engine/resources/Asset.h"
#include "game/base/Paths.h"
#include "meta/IPark.h"
#include "meta/ParkItem.h"

namespace Mirovane::Data {

/// A variant of a fun-fair item.
class ItemVariant {
public:
    const std::string& VariantId() const { return variantId; }
    ItemUnlockType UnlockType() const { return unlockType; }

private:
    std::string variantId;
    ItemUnlockType unlockType = ItemUnlockType::None;
    REFLECT_RECORD(ItemVariant, variantId, unlockType)
};

/// An item to build at the fun fair.
class ItemData final : public Modules::Meta::ParkItem<ItemVariant> {
public:
    int PriceHammers() const { return priceHammers; }

private:
    int priceHammers = 0;
    // The id and the variants come from the base class, but are listed here too, so that the
    // record covers the whole item.
    REFLECT_RECORD(ItemData, id, priceHammers, variants)
};

using FunFairScrollData = Modules::Meta::ScrollData;

class FunFairData final : public Asset {
public:
    static constexpr const char* KitchenBonus = "KitchenBonus";
    static constexpr const char* PiratesBonus = "PiratesBonus";
    static const OrderedMap<EnvironmentType, std::string>& LocationIdsOpenedWithEnvironment();

    // The order carries meaning: FunFairGoalIcon shows the first item in it that has variants but
    // none unlocked.
    const std::vector<ItemData>& ItemsUnlockOrder() const { return itemsUnlockOrder; }
    // Must not be empty, as FunFairController takes the first entry as its first location.
    const std::vector<std::string>& LocationIdsUnlockedByDefault() const { return locationIdsUnlockedByDefault; }
    const std::string& TrophiesLocationId() const { return trophiesLocationId; }
    const FunFairScrollData& ScrollData() const { return scrollData; }
    /// The normal locations, followed by those unlocked by environments; ids may occur more than once.
    std::vector<std::string> AllLocationIds() const;
    std::optional<std::string> GetLocationIdOpenedWithEnvironment(EnvironmentType environmentType) const;

    // True if all ids are different.
    static bool CheckForDuplicates(const std::vector<std::string>& ids) { return Modules::Meta::AreDifferent(ids); }
    // Compares ids only: two entries with the same id give false even if their prices or variants
    // differ.
    static bool CheckItemsOrderDuplicates(const std::vector<ItemData>& order) {
        return CheckForDuplicates(Modules::Meta::IdsOf(order, &ItemData::Id));
    }

private:
    std::vector<ItemData> itemsUnlockOrder;
    // Only the locations that no environment opens. AllLocationIds appends the bonus locations
    // itself, so listing them here would repeat them once more.
    std::vector<std::string> simpleLocationIds;
    std::vector<std::string> locationIdsUnlockedByDefault;
    std::string trophiesLocationId;
    FunFairScrollData scrollData;

    REFLECT(FunFairData, Asset, itemsUnlockOrder, simpleLocationIds, locationIdsUnlockedByDefault, trophiesLocationId, scrollData)
};

namespace FunFairDataExtension {
inline std::vector<std::string> GetAllItemIds(const FunFairData& data) {
    return Modules::Meta::IdsOf(data.ItemsUnlockOrder(), &ItemData::Id);
}
inline const ItemData& GetItemData(const FunFairData& data, std::string_view itemId) {
    return Modules::Meta::GetItem(data.ItemsUnlockOrder(), itemId);
}
}  // namespace FunFairDataExtension

}  // namespace Mirovane::Data
