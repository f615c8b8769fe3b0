/*
 * Holds the builder's settings as one shared asset, along with the records it is made of and the
 * names used for rewards and saved data. Items, locations and trophies refer to each other by
 * string ids, not by pointers. Code reads them through BuilderData::Instance, and what the player
 * has done is saved elsewhere, under the keys in PrefsKeys.
 */
#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/Sprite.h"
#include "framework/assets/AssetLink.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "meta/IPark.h"
#include "meta/ParkItem.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

using Meta::ItemUnlockType;

/// A variant of an item.
class ItemVariant {
public:
    const std::string& VariantId() const { return variantId; }
    ItemUnlockType UnlockType() const { return unlockType; }
    Engine::Sprite* Sprite() const { return sprite; }

private:
    std::string variantId;
    // Stays None for a variant whose unlock type was not set.
    ItemUnlockType unlockType = ItemUnlockType::None;
    Ref<Engine::Sprite> sprite;
    REFLECT_RECORD(ItemVariant, variantId, unlockType, sprite)
};

/// An item to build.
class ItemData final : public Meta::ParkItem<ItemVariant> {
public:
    int Price() const { return price; }

private:
    int price = 0;
    // The id and the variants come from ParkItem, and are listed here so that the whole item is
    // described in one record.
    REFLECT_RECORD(ItemData, id, price, variants)
};

/// A type of trophy: its name and its appearance at each level.
struct TrophyData {
    std::string title;
    // Level 1 is at index 0, so the number of links is also the highest level of the trophy.
    std::vector<General::AssetLink> levels;
    REFLECT_RECORD(TrophyData, title, levels)
};

using BuilderScrollData = Meta::ScrollData;

/// The builder's settings: what can be built, in what order, and where.
class BuilderData final : public General::ScriptableSingleton<BuilderData> {
public:
    const std::vector<ItemData>& ItemsUnlockOrder() const { return itemsUnlockOrder; }
    const std::vector<std::string>& LocationIds() const { return locationIds; }
    const std::vector<std::string>& LocationIdsUnlockedByDefault() const { return locationIdsUnlockedByDefault; }
    const std::string& TrophiesLocationId() const { return trophiesLocationId; }
    const BuilderScrollData& ScrollData() const { return scrollData; }
    const Gradient& BuilderBackgroundGradient() const { return builderBackgroundGradient; }
    std::vector<std::string> TrophyTypes() const;
    // Builds a new list on each call, unlike the accessors above that return references, so keep
    // the result when looping over it.
    std::vector<std::string> GetAllItemIds() const { return Meta::IdsOf(itemsUnlockOrder, &ItemData::Id); }
    const ItemData& GetItemData(const std::string& itemId) const { return Meta::GetItem(itemsUnlockOrder, itemId); }
    /// These return null if there is no such entry.
    const TrophyData* GetTrophyData(const std::string& type) const { return trophiesTypes.Find(type); }
    // The pointer leads into the levels stored here, so it must not be deleted, nor kept once that
    // list changes.
    General::AssetLink* GetTrophyPrefab(const std::string& type, int level);

    // These return true if all ids are different.
    static bool CheckForDuplicates(const std::vector<std::string>& ids) { return Meta::AreDifferent(ids); }
    // Compares ids only: two items with the same id fail the check even if their prices or
    // variants differ.
    static bool CheckItemsOrderDuplicates(const std::vector<ItemData>& order) {
        return CheckForDuplicates(Meta::IdsOf(order, &ItemData::Id));
    }

private:
    std::vector<ItemData> itemsUnlockOrder;
    // The first id unlocked by default is where the park starts, and BuilderController throws if
    // that list is empty.
    std::vector<std::string> locationIds, locationIdsUnlockedByDefault;
    OrderedMap<std::string, TrophyData> trophiesTypes;
    std::string trophiesLocationId;
    BuilderScrollData scrollData;
    Gradient builderBackgroundGradient;
    REFLECT(BuilderData, Asset, itemsUnlockOrder, locationIds, locationIdsUnlockedByDefault, trophiesTypes, trophiesLocationId, scrollData,
            builderBackgroundGradient)
};

/// Names of rewards for videos.
struct RewardedVideoRewards {
    static constexpr const char* Builder = "builder";
    static std::string GetWithBuilderItemVariant(const std::string& itemId, const std::string& variantId) {
        // The first part has to be a std::string, since two plain character pointers cannot be
        // added. The item "bench" with the variant "red" gives "builder_bench_red".
        return std::string(Builder) + "_" + itemId + "_" + variantId;
    }
};

/// Keys for saved data.
struct PrefsKeys {
    // Progress is saved under these exact strings, so after changing one, values stored under the
    // old name are no longer found.
    struct Builder {
        static constexpr const char *Prefix = "builder_", *ItemUnlockedPrefix = "builder_item_unlocked",
                                    *LocationUnlockedPrefix = "builder_location_unlocked",
                                    *LocationQueuedPrefix = "builder_location_queued",
                                    *FreeLookTutorialShowed = "builder_free_look_tutorial_showed";
    };
    struct Decor {
        // The first holds how many decorations were unlocked but incomplete when the list was last
        // requested, the second whether there are more of them now.
        static constexpr const char *QuantityUnlocked = "decor_quantity_unlocked", *IsNewObjects = "is_new_objects";
    };
};

}  // namespace Modules::UiKit::Builder
