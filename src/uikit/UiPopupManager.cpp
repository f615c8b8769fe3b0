/*
 * Shows popups on top of each other and hides any of them, not just the topmost. A popup stays in
 * activeItems until the callback given to its Hide erases it, so IsOpen is true for one that is
 * still disappearing.
 */
#include "uikit/UiPopupManager.h"

#include <algorithm>

#include "framework/events/EventDispatcher.h"

namespace Modules::UiKit {

using General::EventDispatcher;

UiBaseItem* UiPopupManager::Find(const std::string& type) const {
    const auto found =
        std::find_if(activeItems.begin(), activeItems.end(), [&](const auto& item) { return item && item->ItemId() == type; });
    return found == activeItems.end() ? nullptr : found->Get();
}

UiBaseItem* UiPopupManager::ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    if (UiBaseItem* open = Find(type)) open->FinishHide();  // if it is disappearing, that removes it from the list
    // Whatever is still listed wasn't disappearing, so the second request is refused.
    if (IsOpen(type)) return nullptr;
    UiBaseItem* popup = ItemByType(type);
    if (!popup) return nullptr;
    const UiBaseItem* top = ActiveItem();
    // Counts from the top popup, not from the number of open ones: with orders 0, 100 and 200, if
    // the middle one has gone, the next gets 300 and not 200 again.
    Activate(*popup, top ? top->SortingOrder() + sortingOrderChangeStep : sortingOrder, std::move(settings), std::move(events));
    popup->Show();
    EventDispatcher::Dispatch(UiBaseItemShowStarted<UiPopup::Definition>(type));
    return popup;
}

void UiPopupManager::HideCurrent(Action hideCallback, Action hiddenCallback) {
    if (UiBaseItem* popup = ActiveItem()) Hide(*popup, std::move(hideCallback), std::move(hiddenCallback));
}

void UiPopupManager::Hide(UiBaseItem& item, Action hideCallback, Action hiddenCallback) {
    if (item.IsHiding()) return;
    const Ref<UiBaseItem> popup = &item;
    EventDispatcher::Dispatch(UiBaseItemHideStarted<UiPopup::Definition>(popup->ItemId()));
    popup->Hide({this,
                 [this, popup, hideCallback] {
                     // Off the list before hideCallback runs, so that the callback can show the
                     // same name again.
                     std::erase(activeItems, popup.Get());
                     Release(*popup);
                     hideCallback.Call();
                 }},
                hiddenCallback);
}

}  // namespace Modules::UiKit
