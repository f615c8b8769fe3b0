/*
 * Searches and filters vectors without changing them, going through the items one by one.
 */
#pragma once
#include <algorithm>
#include <iterator>
#include <type_traits>
#include <vector>

namespace Hc::HelperClasses {

class ReadOnlyListExtension {
public:
    // The item converts to the list's type, as T is deduced from the list only.
    template <class T>
    static bool Contains(const std::vector<T>& list, const std::type_identity_t<T>& item) {
        return std::find(list.begin(), list.end(), item) != list.end();
    }
    template <class T, class Predicate>
    static std::vector<T> Where(const std::vector<T>& list, Predicate&& predicate) {
        std::vector<T> result;
        // The matching items are copied in their original order; the result is empty if none
        // match.
        std::copy_if(list.begin(), list.end(), std::back_inserter(result), predicate);
        return result;
    }
};

}  // namespace Hc::HelperClasses
