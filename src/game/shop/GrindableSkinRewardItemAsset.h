/*
 * A reward asset whose prize is a single grindable, named by its type in the reflected data.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/shop/SkinRewardItemAsset.h"

namespace Mirovane::Data {

class GrindableSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    static std::vector<GrindableType> GetGrindableTypes() { return RewardItemTypesPicker::GetGrindableTypes(); }
    // Returns a filled optional for whatever type is set, None included, so callers can't use
    // nullopt to spot an unset asset.
    std::optional<InventoryItem> CreateInventoryItem() const override { return grindableType; }

private:
    GrindableType grindableType = GrindableType::None;
    REFLECT(GrindableSkinRewardItemAsset, SkinRewardItemAsset, grindableType)
};

}  // namespace Mirovane::Data
