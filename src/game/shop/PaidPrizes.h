#pragma once
#include "game/shop/IRewardItem.h"

namespace Mirovane {

/// Prizes on their way to the player: paid for, while the chest still shakes or the wheel still turns.
///
/// They are written down together with the price. So whoever leaves the room meanwhile, or kills the game,
/// has them when the next level begins.
class PaidPrizes {
public:
    // In the same step in which the price is paid.
    static void Promise(const std::optional<InventoryItem>& item, int tickets);
    static void Promise(const Data::IRewardItem& prize) { Promise(prize.CreateInventoryItem(), prize.RewardAmount()); }

    // In the same step in which the prize is given.
    static void Keep(const std::optional<InventoryItem>& item, int tickets);
    static void Keep(const Data::IRewardItem& prize) { Keep(prize.CreateInventoryItem(), prize.RewardAmount()); }

    /// Everything that nobody has given meanwhile.
    static void GiveAll();
};

}  // namespace Mirovane
