#pragma once
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// A collectible: its type and a value of that type's enum.
class InventoryItem {
public:
    InventoryItem(CannonSkinType skin) : InventoryItem(InventoryItemType::Cannon, static_cast<int>(skin)) {}
    InventoryItem(GrindableType grindable) : InventoryItem(InventoryItemType::Grindable, static_cast<int>(grindable)) {}
    InventoryItem(GrinderSkinType skin) : InventoryItem(InventoryItemType::Grinder, static_cast<int>(skin)) {}
    InventoryItem(TargetType target) : InventoryItem(InventoryItemType::Target, static_cast<int>(target)) {}
    /// From a stored number. Throws a key-not-found error for types without an enum.
    static InventoryItem AsEnum(InventoryItemType itemType, int enumInt);

    InventoryItemType ItemType() const { return itemType; }
    int Value() const { return value; }
    CannonSkinType AsCannonSkin() const { return static_cast<CannonSkinType>(value); }
    GrindableType AsGrindable() const { return static_cast<GrindableType>(value); }
    GrinderSkinType AsGrinderSkin() const { return static_cast<GrinderSkinType>(value); }
    TargetType AsTarget() const { return static_cast<TargetType>(value); }

    /// False for values of newer versions, which have no name.
    bool IsKnown() const { return ValueName() != std::to_string(value); }
    /// Only the value's name: "Star".
    std::string ValueName() const;
    /// "Cannon_Star"; also used in analytics.
    std::string ToString() const { return EnumName(itemType) + "_" + ValueName(); }
    bool operator==(const InventoryItem&) const = default;
    size_t GetHashCode() const { return std::hash<int>()(static_cast<int>(itemType)) + std::hash<int>()(value); }

private:
    InventoryItem(InventoryItemType itemType, int value) : itemType(itemType), value(value) {}

    InventoryItemType itemType;
    int value;
};

}  // namespace Mirovane
