/*
 * Keeps the items in a vector with the newest at the back, so that a push beyond the limit
 * discards from the front and Pop returns the newest first.
 */
#pragma once
#include <vector>

#include "engine/base/Error.h"

namespace Modules::UiKit::FlowKit {

/// A stack that drops its oldest entry when full.
template <class T>
class StackWithCapacity {
public:
    explicit StackWithCapacity(size_t limit = 50) : stackDepth(limit) {}

    size_t Count() const { return stack.size(); }
    void Push(T item) {
        // With a limit of 3 holding 1, 2, 3, pushing 4 leaves 2, 3, 4.
        if (stack.size() >= stackDepth) stack.erase(stack.begin());
        stack.push_back(std::move(item));
    }
    T Pop() {
        if (stack.empty()) throw Engine::ArgumentOutOfRangeError("index");
        T item = std::move(stack.back());
        stack.pop_back();
        return item;
    }
    /// Index 0 is the oldest.
    const T& operator[](size_t index) const { return stack[index]; }

private:
    std::vector<T> stack;
    size_t stackDepth;
};

}  // namespace Modules::UiKit::FlowKit
