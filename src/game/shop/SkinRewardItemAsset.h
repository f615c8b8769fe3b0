#pragma once
#include "game/base/RewardedVideos.h"
#include "game/shop/IRewardItem.h"
#include "game/shop/RewardItemTypesPicker.h"

namespace Mirovane::Data {

/// Base class of the four types of skin rewards. Each has a list of the valid values.
class SkinRewardItemAsset : public Asset, public IRewardItem {
public:
    int RewardAmount() const override { return 1; }
    Sprite* GetIcon() const override;
    std::string GetRewardName() const override { return RewardedVideoRewards::GetWithInventoryItem(*CreateInventoryItem()); }
    bool TryGive() override;
    REFLECT(SkinRewardItemAsset, Asset)
};

}  // namespace Mirovane::Data
