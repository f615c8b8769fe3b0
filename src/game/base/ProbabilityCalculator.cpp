/*
 * Chooses an index by comparing one random number with the running sum of the weights. Choose
 * fills in a default generator if the caller gave none, then calls the overload that does the
 * work.
 */
#include "game/base/ProbabilityCalculator.h"

#include "engine/base/Error.h"

namespace Hc::HelperClasses::ProbabilityCalc {

int ProbabilityCalculator::Choose(const IWeightProvider& weights, IRandom* random) {
    // Created on first use and deliberately never deleted, so it can still be used while static
    // objects are destroyed at exit.
    static auto* DefaultRandom = new MotorRandomImpl();
    return GetChoiceIndexWithWeights(&weights, random ? *random : *DefaultRandom);
}

int ProbabilityCalculator::GetChoiceIndexWithWeights(const IWeightProvider* weights, IRandom& random) {
    if (!weights) throw Engine::ArgumentNullError("weights");
    const int count = weights->Count();
    if (count == 0) throw Engine::ArgumentOutOfRangeError("weights", "Length is zero");
    if (count == 1) return 0;
    float total = 0;
    for (int i = 0; i < count; ++i) total += weights->GetWeightAtIdx(i);
    const float draw = random.NextFloat(total);
    float sum = 0;
    for (int i = 0; i < count; ++i) {
        const float before = sum;
        sum += weights->GetWeightAtIdx(i);
        // Weights 1, 3 and 2 cover the ranges up to 1, 4 and 6, so a draw of 2.5 returns index 1.
        // A weight of 0 covers an empty range and can't be hit. The upper end is included, so a
        // draw equal to the total still finds an item.
        if (before < draw && draw <= sum) return i;
    }
    return -1;
}

}  // namespace Hc::HelperClasses::ProbabilityCalc
