#pragma once
#include <algorithm>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Error.h"

namespace Modules::Meta {

/// The ids of all items in a list, for example IdsOf(items, &ItemData::Id).
template <class List, class Id>
std::vector<std::string> IdsOf(const List& list, Id id) {
    std::vector<std::string> ids;
    for (const auto& each : list) ids.push_back(std::invoke(id, each));
    return ids;
}

template <class Table>
std::vector<std::string> KeysOf(const Table& table) {
    return IdsOf(table, [](const auto& entry) { return entry.first; });
}

inline bool AreDifferent(const std::vector<std::string>& ids) { return std::set<std::string>(ids.begin(), ids.end()).size() == ids.size(); }

/// How a variant is paid for, besides its price.
enum class ItemUnlockType { None, Hammers, RewardedVideo };
REFLECT_ENUM(ItemUnlockType, None, Hammers, RewardedVideo)

/// An item to build in a park, in one of several variants. Derived classes define the price.
template <class Variant>
class ParkItem {
public:
    const std::string& Id() const { return id; }
    const std::vector<Variant>& Variants() const { return variants; }
    /// There must be at least one variant, and ids must be unique.
    static bool ValidateVariants(const std::vector<Variant>& newVariants) {
        return !newVariants.empty() && AreDifferent(IdsOf(newVariants, &Variant::VariantId));
    }

protected:
    std::string id;
    std::vector<Variant> variants;
};

/// The item with that id; throws an invalid-operation error unless there is exactly one.
template <class Item>
const Item& GetItem(const std::vector<Item>& items, std::string_view id) {
    const auto matches = [&](const Item& item) { return item.Id() == id; };
    if (std::count_if(items.begin(), items.end(), matches) != 1)
        throw Engine::InvalidOperationError("There is not exactly one item with the id " + std::string(id));
    return *std::find_if(items.begin(), items.end(), matches);
}

}  // namespace Modules::Meta
