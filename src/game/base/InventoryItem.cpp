/*
 * Checks the type of items made from stored numbers and finds the enum name of an item's value.
 */
#include "game/base/InventoryItem.h"

namespace Mirovane {

InventoryItem InventoryItem::AsEnum(InventoryItemType itemType, int enumInt) {
    // Relies on the real types being numbered without gaps from Cannon to Target. Only the type is
    // checked: an unknown value is accepted, and IsKnown tells it apart later.
    if (itemType < InventoryItemType::Cannon || itemType > InventoryItemType::Target)
        throw KeyNotFoundError("There is no item type with the number " + std::to_string(static_cast<int>(itemType)));
    return {itemType, enumInt};
}

std::string InventoryItem::ValueName() const {
    switch (itemType) {
        case InventoryItemType::Cannon:
            return EnumName(AsCannonSkin());
        case InventoryItemType::Grindable:
            return EnumName(AsGrindable());
        case InventoryItemType::Grinder:
            return EnumName(AsGrinderSkin());
        case InventoryItemType::Target:
            return EnumName(AsTarget());
        case InventoryItemType::None:
            break;
    }
    return {};
}

}  // namespace Mirovane
