/*
 * Keeps the player's owned items in memory and stores them in the preferences as a JSON list of
 * texts, each a type and a value joined by an underscore. The list is loaded on first use, and
 * every access goes through Items for that reason. Entries that can't be understood are set aside
 * and written back with each save, so they aren't lost.
 */
#include "game/shop/InventoryService.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace Hc::Services {

using Mirovane::InventoryItem;
using Mirovane::InventoryItemType;

std::optional<InventoryItem> InventoryService::Parse(const std::string& entry) {
    const std::vector<std::string> parts = Split(entry, '_');
    const std::optional<InventoryItemType> type = ParseEnum<InventoryItemType>(parts.front());
    const std::optional<int> value = parts.size() > 1 ? ParseInt(parts[1]) : std::nullopt;
    // Both halves must be readable and the type within the known range; the value is then checked
    // against that type by IsKnown.
    if (!type || *type < InventoryItemType::Cannon || *type > InventoryItemType::Target || !value) return std::nullopt;
    const InventoryItem item = InventoryItem::AsEnum(*type, *value);
    return item.IsKnown() ? std::optional(item) : std::nullopt;
}

/// A truncated list still contains its entries, in quotes.
static Json ReadEntries(const std::string& text) {
    // With exceptions switched off, broken text gives a discarded value, which isn't an array and
    // leads to the fallback.
    if (const Json list = Json::parse(text, nullptr, false); list.is_array()) return list;
    Json entries = Json::array();
    const std::vector<std::string> parts = Split(text, '"');
    // Splitting at quotes puts the quoted texts at odd positions: a list holding 1_2 and 1_3
    // without its closing bracket still yields both.
    for (size_t i = 1; i < parts.size(); i += 2) entries.push_back(parts[i]);
    return entries;
}

void InventoryService::Load() {
    items.emplace();
    // Cleared together with the items, or a second load would save these entries twice.
    unreadable.clear();
    for (const Json& entry : ReadEntries(prefsService->GetString(PrefsKeys::Inventory::Items, std::nullopt).value_or(""))) {
        if (const auto item = Parse(entry.is_string() ? entry.get<std::string>() : "")) items->push_back(*item);
        else {
            Log::Write(LogLevel::Warning, "An owned item cannot be read, and is kept as it is: " + entry.dump());
            // Kept as JSON, quotes included, so that Save can parse it back to the same entry.
            unreadable.push_back(entry.dump());
        }
    }
}

void InventoryService::Save() {
    Json texts = Json::array();
    // Must come before the next loop: Items may trigger the first load, and that is what fills
    // unreadable.
    for (const InventoryItem& item : Items()) texts.push_back(fmt::format("{}_{}", static_cast<int>(item.ItemType()), item.Value()));
    for (const std::string& entry : unreadable) texts.push_back(Json::parse(entry));
    prefsService->SetString(PrefsKeys::Inventory::Items, texts.dump());
}

std::vector<InventoryItem>& InventoryService::Items() {
    if (!items) Load();
    return *items;
}

std::vector<InventoryItem> InventoryService::GetItems(InventoryItemType itemType) {
    // Works on a copy, so the filter leaves the owned items alone.
    std::vector<InventoryItem> result = Items();
    std::erase_if(result, [itemType](const InventoryItem& item) { return item.ItemType() != itemType; });
    return result;
}

bool InventoryService::HasItem(const InventoryItem& item) { return std::find(Items().begin(), Items().end(), item) != Items().end(); }

// Each item is owned at most once through here. With save off, the change stays in memory until a
// later Save.
bool InventoryService::TryAddItem(const InventoryItem& item, bool save) {
    if (HasItem(item)) return false;
    Items().push_back(item);
    if (save) Save();
    return true;
}

std::optional<InventoryItem> InventoryService::TryRemoveItem(const InventoryItem& item, bool save) {
    const auto found = std::find(Items().begin(), Items().end(), item);
    if (found == Items().end()) return std::nullopt;
    // Copied first, because erase invalidates the iterator.
    const InventoryItem removed = *found;
    Items().erase(found);
    if (save) Save();
    return removed;
}

}  // namespace Hc::Services
