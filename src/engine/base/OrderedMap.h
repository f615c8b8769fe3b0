/*
 * Stores the pairs in a vector and, beyond a certain size, their positions in an open-addressing
 * hash table beside it. Find is the one lookup: Contains, at and operator[] all go through it. The
 * table is either empty or covers the keys of all entries, so whatever adds, moves or removes
 * entries must update it too. Pointers and references to values hold only until entries are added
 * or removed.
 */
#pragma once
#include <algorithm>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

/// A dictionary that keeps insertion order. Small ones are searched linearly, larger ones get a hash index. Iterators
/// may change values, but not keys or their order.
template <class K, class V>
class OrderedMap {
public:
    using key_type = K;
    using mapped_type = V;
    using value_type = std::pair<K, V>;

    OrderedMap() = default;
    // Repeated keys are all stored and counted, but lookups find the first.
    OrderedMap(std::initializer_list<value_type> values) : entries(values) { Reindex(); }

    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    void clear() { entries.clear(), slots.clear(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    template <class Q>
    V* Find(const Q& key) {
        // A key type that might hash differently from K can't use the index and is searched
        // linearly at any size.
        if constexpr (IsHashed<Q>) {
            if (!slots.empty()) {
                const uint32_t index = slots[SlotOf(key)];
                return index != Free ? &entries[index].second : nullptr;
            }
        }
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

    /// Throws if the key is missing.
    template <class Q>
    V& at(const Q& key) {
        if (V* value = Find(key)) return *value;
        throw KeyNotFoundError("There is no entry for " + TextOf(key));
    }
    template <class Q>
    const V& at(const Q& key) const {
        return const_cast<OrderedMap*>(this)->at(key);
    }

    // Adds a default value at the end if the key is missing.
    V& operator[](const K& key) {
        if (V* value = Find(key)) return *value;
        entries.emplace_back(key, V());
        if constexpr (IsHashed<K>) {
            // Keeps the table at most half full, so that probing always meets a free slot. The
            // 17th entry creates 128 slots, and the 65th is the next to rebuild, giving 512.
            if (entries.size() * 2 > slots.size()) Reindex();
            else slots[SlotOf(key)] = static_cast<uint32_t>(entries.size() - 1);
        }
        return entries.back().second;
    }

    template <class Q>
    bool Remove(const Q& key) {
        if (std::erase_if(entries, [&](const value_type& entry) { return entry.first == key; }) == 0) return false;
        // Erasing shifts the later entries, so their stored positions are wrong. This makes
        // removal linear in the size of the map.
        Reindex();
        return true;
    }

    // Order counts: the same entries inserted in another order are not equal.
    bool operator==(const OrderedMap& other) const { return entries == other.entries; }

private:
    static constexpr size_t MaxLinearSearch = 16;  // up to this size there is no index
    // Marks an unused slot, so it can't also be the position of an entry.
    static constexpr uint32_t Free = ~0u;
    static constexpr bool IsText = std::is_same_v<K, std::string>;

    /// All string types hash alike.
    template <class Q>
    static constexpr bool IsHashed =
        IsText ? std::is_convertible_v<const Q&, std::string_view> : std::is_same_v<Q, K>&& std::is_default_constructible_v<std::hash<K>>;

    template <class Q>
    static std::string TextOf(const Q& key) {
        if constexpr (std::is_convertible_v<const Q&, std::string_view>) return "'" + std::string(std::string_view(key)) + "'";
        else if constexpr (requires { DescribeEnum(EnumTag<Q>()); }) return EnumName(key);
        else if constexpr (std::is_arithmetic_v<Q>) return std::to_string(key);
        else return "this key";
    }

    /// The index slot where the key is or would be.
    template <class Q>
    size_t SlotOf(const Q& key) const {
        using Hashed = std::conditional_t<IsText, std::string_view, Q>;
        // std::hash of a number is the number itself, so spread it.
        size_t slot = std::hash<Hashed>()(key) * 0x9E37'79B9'7F4A'7C15u >> 32 & (slots.size() - 1);
        while (slots[slot] != Free && !(entries[slots[slot]].first == key)) slot = (slot + 1) & (slots.size() - 1);
        // Holds the key's position, or is the free slot that ended the search, which operator[]
        // then fills.
        return slot;
    }

    void Reindex() {
        slots.clear();
        if constexpr (IsHashed<K>) {
            if (entries.size() <= MaxLinearSearch) return;
            // A power of two, since SlotOf wraps with a bit mask.
            slots.resize(std::bit_ceil(entries.size() * 4), Free);
            for (uint32_t i = 0; i < entries.size(); ++i) {
                // With repeated keys the slot is already taken by the first, which stays, as in a
                // linear search.
                uint32_t& slot = slots[SlotOf(entries[i].first)];
                if (slot == Free) slot = i;
            }
        }
    }

    std::vector<value_type> entries;
    std::vector<uint32_t> slots;  // hash table of entry indices; empty while the map is small
};

}  // namespace Engine
