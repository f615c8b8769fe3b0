/*
 * Lets a vector serve as a queue, with new items at the back and the oldest at the front. Peek and
 * Dequeue throw on an empty list, while First and Last return a default value.
 */
#pragma once
#include <type_traits>
#include <vector>

#include "engine/base/Error.h"

namespace Modules::General {

/// Uses a list as a queue, and accesses its ends safely.
class ListExtensions {
public:
    // T is deduced from the list alone, so the item may be anything that converts to it.
    template <class T>
    static void Enqueue(std::vector<T>& list, std::type_identity_t<T> item) {
        list.push_back(std::move(item));
    }
    template <class T>
    static T Dequeue(std::vector<T>& list) {
        // Peek throws before anything is changed if the list is empty.
        T item = std::move(Peek(list));
        // Moves all remaining items forward, so the cost grows with the length.
        list.erase(list.begin(), list.begin() + 1);
        return item;
    }
    template <class T>
    static T& Peek(std::vector<T>& list) {
        if (list.empty()) throw Engine::ArgumentOutOfRangeError("index", "The list is empty");
        return list.front();
    }
    /// Default-constructed value if the list is empty.
    template <class T>
    static T First(const std::vector<T>& list) {
        return list.empty() ? T() : list.front();
    }
    template <class T>
    static T Last(const std::vector<T>& list) {
        return list.empty() ? T() : list.back();
    }
    template <class T>
    static bool IsNullOrEmpty(const std::vector<T>& list) {
        return list.empty();
    }
};

}  // namespace Modules::General
