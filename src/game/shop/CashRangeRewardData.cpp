/*
 * Picks a random amount from a stepped range.
 */
#include "game/shop/CashRangeRewardData.h"

#include "engine/base/Random.h"

namespace Mirovane::Data {

int CashRangeRewardData::Generate() const {
    if (cashStep < 1) return cashRange.y;
    // An incomplete last step is dropped: 100 to 125 by 10 ends at 120.
    const int steps = (cashRange.y - cashRange.x) / cashStep;
    return cashRange.x + Random::Range(0, steps + 1) * cashStep;
}

}  // namespace Mirovane::Data
