#pragma once
#include <vector>

namespace Modules::General {

/// Random numbers that do not come back too soon: none of the last picks is picked again.
class StackRandomizer {
public:
    StackRandomizer(int count, int stackSize) : StackRandomizer(0, count, stackSize) {}
    StackRandomizer(int startValue, int count, int stackSize);

    int GetRandomIndex();

private:
    int stackSize;
    std::vector<int> objects;    // all there are
    std::vector<int> stack;      // the last picks, oldest first
    std::vector<int> copyArray;  // those free for the next pick
};

}  // namespace Modules::General
