#pragma once
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflect.h"

namespace Modules::General {

/// A dictionary that can be stored in JSON, as an object or as two lists of equal length.
///
///     { "dictionary": { "RateUs": "@Prefabs/Gui/Popups/RateUs" } }
///     { "keysList": ["RateUs"], "valuesList": ["@Prefabs/Gui/Popups/RateUs"] }
///
/// Changes at run time affect only the dictionary; the lists, which are what is saved, keep what was loaded. For saved data
/// that changes, use an Engine::OrderedMap.
template <class K, class V>
class SerializableDictionary {
public:
    std::vector<K> keysList;
    std::vector<V> valuesList;

    std::vector<K> Keys() const {
        return Column<K>([](const auto& entry) { return entry.first; });
    }
    std::vector<V> Values() const {
        return Column<V>([](const auto& entry) { return entry.second; });
    }
    size_t Count() const { return dictionary.size(); }

    /// Adds a missing key with a default value; a const dictionary throws instead.
    V& operator[](const K& key) { return dictionary[key]; }
    const V& operator[](const K& key) const { return dictionary.at(key); }
    V Item(const K& key, V defaultValue = {}) const {
        const V* value = dictionary.Find(key);
        return value ? *value : defaultValue;
    }
    bool TryGetValue(const K& key, V& value) const {
        const V* found = dictionary.Find(key);
        value = found ? *found : V();
        return found != nullptr;
    }

    void Add(const K& key, V value) {
        if (ContainsKey(key)) throw Engine::ArgumentError("An item with the same key has already been added");
        dictionary[key] = std::move(value);
    }
    void Clear() { dictionary.clear(); }
    bool Remove(const K& key) { return dictionary.Remove(key); }
    bool ContainsKey(const K& key) const { return dictionary.Contains(key); }
    bool ContainsValue(const V& value) const {
        return std::any_of(begin(), end(), [&](const auto& entry) { return entry.second == value; });
    }

    auto begin() const { return dictionary.begin(); }
    auto end() const { return dictionary.end(); }

    /// Keys without a value and values without a key are dropped.
    void AfterRead() {
        if (keysList.empty()) return;
        dictionary.clear();
        for (size_t i = 0; i < std::min(keysList.size(), valuesList.size()); ++i) dictionary[keysList[i]] = valuesList[i];
    }

private:
    template <class T, class F>
    std::vector<T> Column(F&& part) const {
        std::vector<T> result;
        for (const auto& entry : dictionary) result.push_back(part(entry));
        return result;
    }

    Engine::OrderedMap<K, V> dictionary;

    REFLECT_RECORD(SerializableDictionary, keysList, valuesList, Hidden(dictionary))
};

}  // namespace Modules::General
