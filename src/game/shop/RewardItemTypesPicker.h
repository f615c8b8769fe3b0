#pragma once
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

/// The valid values for skin assets. Currently unused.
namespace RewardItemTypesPicker {
inline constexpr const char* Exclusions[]{"bonus", "kitchen", "pirates", "isles", "none"};
/// Items of special levels and those owned from the start can't be won. T is the skin enum of the item type.
template <class T>
std::vector<T> GetAvailableTypes(InventoryItemType inventoryItemType);
inline auto GetCannonSkinTypes() { return GetAvailableTypes<CannonSkinType>(InventoryItemType::Cannon); }
inline auto GetGrindableTypes() { return GetAvailableTypes<GrindableType>(InventoryItemType::Grindable); }
inline auto GetGrinderSkinTypes() { return GetAvailableTypes<GrinderSkinType>(InventoryItemType::Grinder); }
std::vector<TargetType> GetTargetTypes();
}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
