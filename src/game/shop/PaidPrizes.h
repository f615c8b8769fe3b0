#pragma once
#include "game/shop/IRewardItem.h"

namespace Mirovane {

/// Prizes that are already paid for, but not yet handed over, because the chest is still shaking or the wheel still turning.
///
/// They are stored together with the payment. If the player leaves the
/// room or the game is killed, they are given before the next level.
class PaidPrizes {
public:
    // Call it in the same step as the payment.
    static void Add(const std::optional<InventoryItem>& item, int tickets);
    static void Add(const Data::IRewardItem& prize) { Add(prize.CreateInventoryItem(), prize.RewardAmount()); }

    // Removes a pending prize. Call it in the same step in which the prize is given.
    static void Keep(const std::optional<InventoryItem>& item, int tickets);
    static void Keep(const Data::IRewardItem& prize) { Keep(prize.CreateInventoryItem(), prize.RewardAmount()); }

    /// Gives all prizes that are still pending.
    static void GiveAll();
};

}  // namespace Mirovane
