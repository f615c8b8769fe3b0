#include "uikit/UiPopupManager.h"

#include <algorithm>

#include "framework/events/EventDispatcher.h"

namespace Modules::UiKit {

using General::EventDispatcher;

bool UiPopupManager::IsOpen(const std::string& type) const {
    return std::any_of(activeItems.begin(), activeItems.end(), [&](const auto& item) { return item && item->ItemId() == type; });
}

UiBaseItem* UiPopupManager::ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    const auto isHiding = [&](const Ref<UiBaseItem>& item) { return item && item->ItemId() == type && item->IsHiding(); };
    const auto hiding = std::find_if(activeItems.begin(), activeItems.end(), isHiding);
    if (hiding != activeItems.end()) Ref<UiBaseItem>(*hiding)->FinishHide();  // which removes it from the list
    if (IsOpen(type)) return nullptr;
    UiBaseItem* popup = ItemByType(type);
    if (!popup) return nullptr;
    Activate(*popup, sortingOrder + sortingOrderChangeStep * static_cast<int>(activeItems.size()), std::move(settings), std::move(events));
    // Add it first, since it may be hidden while it appears.
    activeItems.emplace_back(popup);
    popup->Show();
    EventDispatcher::Dispatch(UiBaseItemShowStarted<UiPopup>(type));
    return popup;
}

void UiPopupManager::HideCurrent(Action hideCallback, Action hiddenCallback) {
    if (!activeItem) {  // nothing is open, or the topmost popup was destroyed
        std::erase(activeItems, nullptr);
        if (!activeItems.empty()) activeItem = activeItems.back();
    }
    if (activeItem) Hide(*activeItem, std::move(hideCallback), std::move(hiddenCallback));
}

void UiPopupManager::Hide(UiBaseItem& item, Action hideCallback, Action hiddenCallback) {
    if (item.IsHiding()) return;
    const Ref<UiBaseItem> popup = &item;
    EventDispatcher::Dispatch(UiBaseItemHideStarted<UiPopup>(popup->ItemId()));
    popup->Hide({this,
                 [this, popup, hideCallback] {
                     std::erase(activeItems, popup.Get());
                     Release(*popup);
                     hideCallback.Call();
                     activeItem = activeItems.empty() ? nullptr : activeItems.back().Get();
                 }},
                hiddenCallback);
}

}  // namespace Modules::UiKit
