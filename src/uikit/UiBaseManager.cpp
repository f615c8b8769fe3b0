/*
 * Supplies items by name and keeps track of the open ones. ItemByType reuses or instantiates an
 * item, Activate puts it on top and initializes it, and Release parks it under usedItemsRoot or
 * destroys it.
 */
#include "uikit/UiBaseManager.h"

#include <algorithm>

#include "framework/log/CustomDebug.h"

namespace Modules::UiKit {

UiBaseItem* UiBaseManager::ActiveItem() const {
    // Searches from the top and skips entries whose item has been destroyed; Activate removes
    // those later.
    const auto top = std::find_if(activeItems.rbegin(), activeItems.rend(), [](const auto& item) { return item != nullptr; });
    return top == activeItems.rend() ? nullptr : top->Get();
}

UiBaseItem* UiBaseManager::ItemByType(const std::string& type) {
    // An entry whose item has been destroyed counts as missing; a new item then replaces it in the
    // table.
    if (const auto* used = usedItems.Find(type); used && *used) {
        const Ref<UiBaseItem> item = *used;
        item->FinishHide();  // before preparing it for reuse
        item->GetTransform().SetParent(activeItemsRoot);
        return item;
    }
    const auto* prefab = itemsPrefabs.Find(type);
    if (!prefab) {
        General::CustomDebug::LogWarningFormat("{} prefab: {} doesn't set!", Kind(), type);
        return nullptr;
    }
    if (!*prefab || !(*prefab)->GetComponent<UiBaseItem>()) {
        Engine::Log::Error("{} {}: its template is missing or has no component derived from Ui{}", Kind(), type, Kind());
        return nullptr;
    }
    auto* item = Engine::Instantiate(prefab->Get(), activeItemsRoot)->GetComponent<UiBaseItem>();
    item->SetItemId(type);
    if (poolItems) usedItems[type] = item;
    return item;
}

void UiBaseManager::Activate(UiBaseItem& item, int itemSortingOrder, ScreenSettings settings, ScreenStateEvents events) {
    std::erase(activeItems, nullptr);  // destroyed ones
    activeItems.emplace_back(&item);
    item.SetSortingOrder(itemSortingOrder);
    item.SetSortingLayerName(sortingLayerName);
    try {
        item.Initialize(std::move(settings), std::move(events));
    } catch (...) {
        // Undoes the activation, so that an item that rejected its settings neither counts as the
        // topmost one nor stays visible.
        std::erase(activeItems, &item);
        item.Owner().SetActive(false);
        Release(item);
        throw;
    }
}

void UiBaseManager::Release(UiBaseItem& item) {
    // Leaves activeItems alone; removing the item from there is up to the caller.
    if (poolItems) item.GetTransform().SetParent(usedItemsRoot);
    else Destroy(&item.Owner());
}

}  // namespace Modules::UiKit
