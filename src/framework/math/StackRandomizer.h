#pragma once
#include <vector>

namespace Modules::General {

/// Returns random numbers from a range, but none of the most recent ones.
class StackRandomizer {
public:
    StackRandomizer(int count, int stackSize) : StackRandomizer(0, count, stackSize) {}
    StackRandomizer(int startValue, int count, int stackSize);

    int GetRandomIndex();

private:
    int stackSize;
    std::vector<int> objects;    // all numbers
    std::vector<int> stack;      // the most recent picks, oldest first
    std::vector<int> copyArray;  // candidates for the next pick
};

}  // namespace Modules::General
