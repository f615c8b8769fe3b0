#include "game/shop/InventoryService.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Text.h"

namespace Hc::Services {

using Mirovane::InventoryItem;
using Mirovane::InventoryItemType;

void InventoryService::Load() {
    items.emplace();
    const std::string text = prefsService->GetString(PrefsKeys::Inventory::Items, std::nullopt).value_or("");
    if (text.empty()) return;
    for (const Json& entry : ParseJson(text)) {
        const std::vector<std::string> parts = Split(entry.get<std::string>(), '_');
        const std::optional<InventoryItemType> type = ParseEnum<InventoryItemType>(parts.front());
        if (!type || parts.size() < 2) throw InvalidOperationError();
        const std::optional<int> value = ParseInt(parts[1]);
        if (!value) throw FormatError("An owned item has no number: " + entry.get<std::string>());
        items->push_back(InventoryItem::AsEnum(*type, *value));
    }
}

void InventoryService::Save() {
    Json texts = Json::array();
    for (const InventoryItem& item : Items()) texts.push_back(fmt::format("{}_{}", static_cast<int>(item.ItemType()), item.Value()));
    prefsService->SetString(PrefsKeys::Inventory::Items, texts.dump());
}

std::vector<InventoryItem>& InventoryService::Items() {
    if (!items) Load();
    return *items;
}

std::vector<InventoryItem> InventoryService::GetItems(InventoryItemType itemType) {
    std::vector<InventoryItem> result = Items();
    std::erase_if(result, [itemType](const InventoryItem& item) { return item.ItemType() != itemType; });
    return result;
}

bool InventoryService::HasItem(const InventoryItem& item) { return std::find(Items().begin(), Items().end(), item) != Items().end(); }

bool InventoryService::TryAddItem(const InventoryItem& item, bool save) {
    if (HasItem(item)) return false;
    Items().push_back(item);
    if (save) Save();
    return true;
}

std::optional<InventoryItem> InventoryService::TryRemoveItem(const InventoryItem& item, bool save) {
    const auto found = std::find(Items().begin(), Items().end(), item);
    if (found == Items().end()) return std::nullopt;
    const InventoryItem removed = *found;
    Items().erase(found);
    if (save) Save();
    return removed;
}

}  // namespace Hc::Services
