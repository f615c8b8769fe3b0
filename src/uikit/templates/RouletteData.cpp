/*
 * Picks a reward with a chance that follows its weight, by drawing a number and walking the
 * running sum until it reaches the draw.
 */
#include "uikit/templates/RouletteData.h"

#include "engine/base/Random.h"

namespace Modules::UiKit {

RouletteRewardPtr RouletteData::GetRandomSpinReward(const RouletteRewardList& data) const {
    const int total = std::accumulate(data.begin(), data.end(), 0, [](int sum, const auto& reward) { return sum + reward->weight; });
    const int drawn = Engine::RandomSource().Range(0, total + 1);
    // Weights 1 and 2 total 3: draws of 0 and 1 take the first, 2 and 3 the second.
    int sum = 0;
    for (const RouletteRewardPtr& reward : data)
        if ((sum += reward->weight) >= drawn) return reward;
    // An empty list ends here, so callers need at least one reward.
    throw Engine::NotImplementedError("Randomized reward is NULL in " + Name());
}

}  // namespace Modules::UiKit
