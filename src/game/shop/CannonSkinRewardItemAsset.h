/*
 * A reward asset that hands out one cannon skin, chosen in its reflected data.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/shop/SkinRewardItemAsset.h"

namespace Mirovane::Data {

class CannonSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    static std::vector<CannonSkinType> GetCannonSkinTypes() { return RewardItemTypesPicker::GetCannonSkinTypes(); }
    // The skin type converts to an inventory item, so the result has a value even while the type
    // is None.
    std::optional<InventoryItem> CreateInventoryItem() const override { return skinType; }

private:
    CannonSkinType skinType = CannonSkinType::None;
    REFLECT(CannonSkinRewardItemAsset, SkinRewardItemAsset, skinType)
};

}  // namespace Mirovane::Data
