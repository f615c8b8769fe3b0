#pragma once
#include "game/base/Game.h"

namespace Mirovane::Data {

/// A random number of tickets, in steps.
class CashRangeRewardData {
public:
    struct Range {
        int x = 100, y = 300;
        REFLECT_RECORD(Range, x, y)
    };
    CashRangeRewardData() = default;
    CashRangeRewardData(int min, int max, int step) : cashRange{min, max}, cashStep(step) {}

    const Range& CashRange() const { return cashRange; }
    int CashStep() const { return cashStep; }
    /// The minimum plus a random number of steps, up to the maximum. If the step is 0, always the maximum.
    int Generate() const;

private:
    Range cashRange;
    int cashStep = 10;
    REFLECT_RECORD(CashRangeRewardData, cashRange, cashStep)
};

}  // namespace Mirovane::Data
