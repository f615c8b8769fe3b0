/*
 * Picks at random among the numbers that aren't in the list of recent picks, then adds the pick to
 * that list and drops the oldest if it is too long.
 */
#include "framework/math/StackRandomizer.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Random.h"

namespace Modules::General {

// The limit leaves at least one candidate: with 3 numbers, a stackSize of 5 becomes 2. From the
// third pick on, only one number is then left each time.
StackRandomizer::StackRandomizer(int startValue, int count, int stackSize) : stackSize(std::min(stackSize, count - 1)) {
    for (int i = 0; i < count; ++i) objects.push_back(startValue + i);
}

int StackRandomizer::GetRandomIndex() {
    if (objects.empty()) throw Engine::ArgumentOutOfRangeError("index", "There is nothing to pick from");
    copyArray.clear();
    for (const int each : objects)
        if (std::find(stack.begin(), stack.end(), each) == stack.end()) copyArray.push_back(each);
    const int pick = copyArray[static_cast<size_t>(Engine::Random::Range(0, static_cast<int>(copyArray.size())))];
    stack.push_back(pick);
    if (static_cast<int>(stack.size()) > stackSize) stack.erase(stack.begin(), stack.begin() + 1);
    return pick;
}

}  // namespace Modules::General
