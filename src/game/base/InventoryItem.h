#pragma once
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// One collectible: its kind and one value of that kind's enum.
class InventoryItem {
public:
    InventoryItem(CannonSkinType skin) : InventoryItem(InventoryItemType::Cannon, static_cast<int>(skin)) {}
    InventoryItem(GrindableType grindable) : InventoryItem(InventoryItemType::Grindable, static_cast<int>(grindable)) {}
    InventoryItem(GrinderSkinType skin) : InventoryItem(InventoryItemType::Grinder, static_cast<int>(skin)) {}
    InventoryItem(TargetType target) : InventoryItem(InventoryItemType::Target, static_cast<int>(target)) {}
    /// From a stored number; a kind without an enum is a key-not-found error.
    static InventoryItem AsEnum(InventoryItemType itemType, int enumInt);

    InventoryItemType ItemType() const { return itemType; }
    int Value() const { return value; }
    CannonSkinType AsCannonSkin() const { return static_cast<CannonSkinType>(value); }
    GrindableType AsGrindable() const { return static_cast<GrindableType>(value); }
    GrinderSkinType AsGrinderSkin() const { return static_cast<GrinderSkinType>(value); }
    TargetType AsTarget() const { return static_cast<TargetType>(value); }

    /// Name of the value alone, "Star".
    std::string ValueName() const;
    /// "Cannon_Star", which is its name in statistics too.
    std::string ToString() const { return EnumName(itemType) + "_" + ValueName(); }
    bool operator==(const InventoryItem&) const = default;

private:
    InventoryItem(InventoryItemType itemType, int value) : itemType(itemType), value(value) {}

    InventoryItemType itemType;
    int value;
};

}  // namespace Mirovane
