#pragma once
#include <iterator>

namespace Modules::General {

/// Works with any set class.
class HashSetExtensions {
public:
    template <class Set>
    static void AddIfNotContains(Set& set, const typename Set::value_type& item) {
        set.insert(item);
    }
    template <class Set, class Sequence>
    static void AddRange(Set& set, const Sequence& items) {
        set.insert(std::begin(items), std::end(items));
    }
    template <class Set, class Sequence>
    static void AddRangeIfNotContains(Set& set, const Sequence& items) {
        AddRange(set, items);
    }
    template <class Set>
    static bool IsNullOrEmpty(const Set& set) {
        return set.empty();
    }
    /// In the set's own order; default-constructed value if the index is out of range.
    template <class Set>
    static typename Set::value_type ItemAtIndexLinear(const Set& set, int index) {
        if (index < 0 || static_cast<size_t>(index) >= set.size()) return {};
        return *std::next(set.begin(), index);
    }
};

}  // namespace Modules::General
