/*
 * Describes a reward that is an amount of money rather than a collectible, so it bypasses the
 * shop's catalogue and carries its own amount.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/base/RewardedVideos.h"
#include "game/shop/IRewardItem.h"

namespace Mirovane::Data {

/// A sum of money, which players see as tickets.
class TicketsRewardItem final : public Object, public IRewardItem {
public:
    TicketsRewardItem() = default;
    explicit TicketsRewardItem(int rewardAmount) : rewardAmount(rewardAmount) {}

    int RewardAmount() const override { return rewardAmount; }
    Sprite* GetIcon() const override;
    // Callers that handle mixed rewards have to test this before dereferencing it.
    std::optional<InventoryItem> CreateInventoryItem() const override { return std::nullopt; }
    std::string GetRewardName() const override { return RewardedVideoRewards::GetWithTicketsCount(rewardAmount); }
    bool TryGive() override;

private:
    int rewardAmount = 0;
    REFLECT(TicketsRewardItem, Object, rewardAmount)
};

namespace RewardItemExtension {
// Null gives false, because dynamic_cast of a null pointer yields null.
inline bool IsTicketsReward(const IRewardItem* item) { return dynamic_cast<const TicketsRewardItem*>(item) != nullptr; }
}  // namespace RewardItemExtension

}  // namespace Mirovane::Data
