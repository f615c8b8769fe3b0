/*
 * Passes a skin reward's item to the asset service for its icon and to the shop for unlocking,
 * which also selects selectable types.
 */
#include "game/shop/SkinRewardItemAsset.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/shop/ShopService.h"

namespace Mirovane::Data {

Sprite* SkinRewardItemAsset::GetIcon() const { return ServicesHub::Instance().AssetServices().Shop().LoadIcon(*CreateInventoryItem()); }
bool SkinRewardItemAsset::TryGive() { return ServicesHub::Instance().ShopService().TryUnlockItem(*CreateInventoryItem(), true) != nullptr; }

}  // namespace Mirovane::Data
