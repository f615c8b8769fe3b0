/*
 * A reward asset for one grinder skin, with the type stored as reflected data.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/shop/SkinRewardItemAsset.h"

namespace Mirovane::Data {

class GrinderSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    static std::vector<GrinderSkinType> GetGrinderSkinTypes() { return RewardItemTypesPicker::GetGrinderSkinTypes(); }
    // The optional is filled by conversion from the skin type. An asset left at None still yields
    // an item, not nullopt.
    std::optional<InventoryItem> CreateInventoryItem() const override { return skinType; }

private:
    GrinderSkinType skinType = GrinderSkinType::None;
    REFLECT(GrinderSkinRewardItemAsset, SkinRewardItemAsset, skinType)
};

}  // namespace Mirovane::Data
