/*
 * Appends sequences to a linked list and tests whether it is empty.
 */
#pragma once
#include <list>

namespace Modules::General {

class LinkedListExtensions {
public:
    template <class T, class Sequence>
    static void AddRangeAsLast(std::list<T>& list, const Sequence& items) {
        // Keeps the order of the items; iterators into the list stay valid.
        list.insert(list.end(), std::begin(items), std::end(items));
    }
    template <class T>
    static bool IsNullOrEmpty(const std::list<T>& list) {
        return list.empty();
    }
};

}  // namespace Modules::General
