#pragma once
#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

#include "engine/base/Error.h"

namespace Engine {

/// A small dictionary that keeps the order in which its keys were first set.
/// Looking up walks the entries: made for settings and documents, not for thousands of keys.
template <class K, class V>
class OrderedMap {
public:
    using key_type = K;
    using mapped_type = V;
    using value_type = std::pair<K, V>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> values) : entries(values) {}

    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    void clear() { entries.clear(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    template <class Q>
    V* Find(const Q& key) {
        for (value_type& entry : entries)
            if (entry.first == key) return &entry.second;
        return nullptr;
    }
    template <class Q>
    const V* Find(const Q& key) const {
        return const_cast<OrderedMap*>(this)->Find(key);
    }
    template <class Q>
    bool Contains(const Q& key) const {
        return Find(key) != nullptr;
    }

    /// The value of a key that must be there.
    template <class Q>
    V& at(const Q& key) {
        if (V* value = Find(key)) return *value;
        throw KeyNotFoundError("The given key was not present in the dictionary");
    }
    template <class Q>
    const V& at(const Q& key) const {
        return const_cast<OrderedMap*>(this)->at(key);
    }

    V& operator[](const K& key) {
        if (V* value = Find(key)) return *value;
        return entries.emplace_back(key, V()).second;
    }

    template <class Q>
    bool Remove(const Q& key) {
        return std::erase_if(entries, [&](const value_type& entry) { return entry.first == key; }) != 0;
    }

    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> entries;
};

}  // namespace Engine
