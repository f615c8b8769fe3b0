/*
 * Hands out the ticket prizes of the nine chests as pointers into the settings' own vectors, so
 * they hold only while those vectors stay unchanged.
 */
#include "game/chests/ChestsData.h"

namespace Mirovane::Data {

static std::vector<RewardItemPtr> AsRewards(std::vector<TicketsRewardItem>& items) {
    std::vector<RewardItemPtr> rewards;
    for (TicketsRewardItem& item : items) rewards.push_back(&item);
    return rewards;
}

std::vector<RewardItemPtr> NineChestsSettings::TopCommonPrizes() { return AsRewards(topCommonPrizes); }
std::vector<RewardItemPtr> NineChestsSettings::CommonPrizes() { return AsRewards(commonPrizes); }

}  // namespace Mirovane::Data
