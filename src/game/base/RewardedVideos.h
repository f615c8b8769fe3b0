/*
 * Collects the text names for rewarded videos: where a video is offered, and what it gives. Fixed
 * names are constants, while rewards that depend on a count or an item are put together by the
 * functions at the end.
 */
#pragma once
#include <fmt/format.h>

#include "game/base/InventoryItem.h"

namespace Mirovane {

/// Placements for rewarded videos. Remote configuration and analytics use these names.
namespace RewardedVideoPlacements {
// Every further name in such a list needs its own asterisk, or it would be declared as a plain
// char.
inline constexpr const char *BossExtraTry = "boss_extra_try", *Gallery = "gallery", *ResultTickets = "result_tickets",
                            *ResultTicketsBonus = "result_tickets_bonus", *ResultStars = "result_stars", *SingleChest = "single_chest",
                            *FunFairUnlock = "fun_fair_unlock", *MetaShop = "meta_shop", *DailyReward = "daily_reward",
                            *Roulette = "roulette", *PowerMeter = "power_meter", *FunFairDecor = "fun_fair_decor";
}

/// Names of the rewards in analytics.
namespace RewardedVideoRewards {
// BossExtraTry differs from the placement of the same name: "extra_try" here, "boss_extra_try"
// there.
inline constexpr const char *BossExtraTry = "extra_try", *Tickets = "tickets", *Stars = "stars", *Keys = "keys", *FunFair = "fun_fair",
                            *Spin = "spin", *SuperHit = "super_hit", *MegaHit = "mega_hit";
// A count of 3 gives "tickets_3".
inline std::string GetWithTicketsCount(int count) { return fmt::format("{}_{}", Tickets, count); }
inline std::string GetWithInventoryItem(const InventoryItem& item) { return item.ToString(); }
// Joins the ids unchanged. If they contain underscores themselves, the result can't be split back
// into its parts with certainty.
inline std::string GetWithFunFairItemVariant(const std::string& itemId, const std::string& variantId) {
    return fmt::format("{}_{}_{}", FunFair, itemId, variantId);
}
}  // namespace RewardedVideoRewards

}  // namespace Mirovane
