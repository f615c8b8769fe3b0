/*
 * Defines a reward that unlocks one target, set in the asset.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/shop/SkinRewardItemAsset.h"

namespace Mirovane::Data {

class TargetRewardItemAsset final : public SkinRewardItemAsset {
public:
    static std::vector<TargetType> GetTargetTypes() { return RewardItemTypesPicker::GetTargetTypes(); }
    // The optional always holds a value, which the base class relies on when it dereferences the
    // result.
    std::optional<InventoryItem> CreateInventoryItem() const override { return targetType; }

private:
    TargetType targetType = TargetType::None;
    REFLECT(TargetRewardItemAsset, SkinRewardItemAsset, targetType)
};

}  // namespace Mirovane::Data
