/*
 * Fetches screens and popups by name, shows them and takes them off the stage again. A show gets
 * the item from ItemByType, sets its sorting, calls Initialize and then Show, and dispatches the
 * start event last. A hide dispatches its event before the item's Hide, which gets a callback that
 * puts the item away. The screen manager clears activeItem as soon as a hide begins, while the
 * popup manager keeps a leaving popup in activeItems until that callback runs.
 */
#include "uikit/UiItemManagers.h"

#include "framework/log/CustomDebug.h"

namespace Modules::UiKit {

using General::CustomDebug;
using General::EventDispatcher;

// ---- UiBaseManager

UiBaseItem* UiBaseManager::ItemByType(const std::string& type) {
    // With pooling on, a name has one instance, which stays in usedItems while it is shown as
    // well. An empty entry falls through to the template, and the new item replaces it.
    if (const auto* used = usedItems.Find(type); used && *used) {
        const Ref<UiBaseItem> item = *used;
        item->FinishHide();  // before it is prepared for its next time
        // Comes after FinishHide, whose hide callback may run PutAway and move the item under
        // usedItemsRoot.
        item->GetTransform().SetParent(activeItemsRoot);
        return item;
    }
    const auto* prefab = itemsPrefabs.Find(type);
    if (!prefab) {
        CustomDebug::LogWarning(std::string(Kind()) + " prefab: " + type + " doesn't set!");
        return nullptr;
    }
    auto* item = Engine::Instantiate(prefab->Get(), activeItemsRoot)->GetComponent<UiBaseItem>();
    if (poolItems) usedItems[type] = item;
    return item;
}

void UiBaseManager::PutAway(UiBaseItem& item) {
    if (poolItems) item.GetTransform().SetParent(usedItemsRoot);
    else Destroy(&item.Owner());
}

// ---- UiScreenManager

UiBaseItem* UiScreenManager::ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    if (IsAnyItemsShown()) return nullptr;
    UiBaseItem* screen = ItemByType(type);
    if (!screen) return nullptr;
    activeItem = screen;
    screen->SetSortingOrder(sortingOrder);
    screen->SetSortingLayerName(sortingLayerName);
    screen->Initialize(std::move(settings), std::move(events));
    screen->Show();
    EventDispatcher::Dispatch(UiBaseItemShowStarted<UiScreen>(type));
    return screen;
}

void UiScreenManager::HideCurrent(Action hideCallback, Action hiddenCallback) {
    // With no screen both callbacks still run, so a caller waiting for them goes on.
    if (!activeItem) {
        hideCallback.Call();
        hiddenCallback.Call();
        return;
    }
    // Cleared before the hide so that ShowItem accepts the next screen at once; HideCurrentAndShow
    // relies on this.
    const Ref<UiBaseItem> screen = std::exchange(activeItem, nullptr);
    EventDispatcher::Dispatch(UiBaseItemHideStarted<UiScreen>(screen->ItemId()));
    screen->Hide({this,
                  [this, screen, hideCallback] {
                      PutAway(*screen);
                      hideCallback.Call();
                  }},
                 hiddenCallback);
}

// ---- UiPopupManager

bool UiPopupManager::IsOpen(const std::string& type) const {
    return std::any_of(activeItems.begin(), activeItems.end(), [&](const auto& item) { return item && item->ItemId() == type; });
}

UiBaseItem* UiPopupManager::ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    const auto isLeaving = [&](const Ref<UiBaseItem>& item) { return item && item->ItemId() == type && item->IsHiding(); };
    const auto leaving = std::find_if(activeItems.begin(), activeItems.end(), isLeaving);
    // The copied Ref keeps hold of the item while its callback erases the entry in activeItems.
    if (leaving != activeItems.end()) Ref<UiBaseItem>(*leaving)->FinishHide();
    if (IsOpen(type)) return nullptr;
    UiBaseItem* popup = ItemByType(type);
    if (!popup) return nullptr;
    activeItem = popup;
    // The size is read before the popup is added: with a base of 0 and a step of 100, the first
    // popup gets 0 and the second 100.
    popup->SetSortingOrder(sortingOrder + sortingOrderChangeStep * static_cast<int>(activeItems.size()));
    popup->SetSortingLayerName(sortingLayerName);
    popup->Initialize(std::move(settings), std::move(events));
    // On the stack first: it may go again while it comes.
    activeItems.emplace_back(popup);
    popup->Show();
    EventDispatcher::Dispatch(UiBaseItemShowStarted<UiPopup>(type));
    return popup;
}

void UiPopupManager::HideCurrent(Action hideCallback, Action hiddenCallback) {
    if (!activeItem || activeItem->IsHiding()) return;
    const Ref<UiBaseItem> popup = activeItem;
    EventDispatcher::Dispatch(UiBaseItemHideStarted<UiPopup>(popup->ItemId()));
    popup->Hide({this,
                 [this, popup, hideCallback] {
                     std::erase(activeItems, popup.Get());
                     PutAway(*popup);
                     hideCallback.Call();
                     // The callback may have shown another popup, so the top is read from the
                     // stack only now.
                     activeItem = activeItems.empty() ? nullptr : activeItems.back().Get();
                 }},
                hiddenCallback);
}

}  // namespace Modules::UiKit
