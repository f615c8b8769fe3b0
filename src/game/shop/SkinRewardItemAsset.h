#pragma once
#include "game/base/RewardedVideos.h"
#include "game/shop/IRewardItem.h"

namespace Mirovane::Data {

/// Base class of the four types of skin rewards.
class SkinRewardItemAsset : public Asset, public IRewardItem {
public:
    int RewardAmount() const override { return 1; }
    Sprite* GetIcon() const override;
    std::string GetRewardName() const override { return RewardedVideoRewards::GetWithInventoryItem(*CreateInventoryItem()); }
    bool TryGive() override;
    REFLECT(SkinRewardItemAsset, Asset)
};

}  // namespace Mirovane::Data
