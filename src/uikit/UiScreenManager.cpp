/*
 * Shows a single screen and hides it. ShowItem refuses while a screen is active, and HideCurrent
 * ends that state at once, though the screen itself is released only in the callback given to its
 * Hide.
 */
#include "uikit/UiScreenManager.h"

#include "framework/events/EventDispatcher.h"

namespace Modules::UiKit {

using General::EventDispatcher;

UiBaseItem* UiScreenManager::ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    if (IsAnyItemsShown()) return nullptr;
    UiBaseItem* screen = ItemByType(type);
    if (!screen) return nullptr;
    Activate(*screen, sortingOrder, std::move(settings), std::move(events));
    screen->Show();
    EventDispatcher::Dispatch(UiBaseItemShowStarted<UiScreen::Definition>(type));
    return screen;
}

void UiScreenManager::HideCurrent(Action hideCallback, Action hiddenCallback) {
    const Ref<UiBaseItem> screen = ActiveItem();
    if (!screen) {
        // Run even with nothing to hide, so that callers waiting for them go on.
        hideCallback.Call();
        hiddenCallback.Call();
        return;
    }
    // Comes before the hide, so that HideCurrentAndShow isn't refused.
    activeItems.clear();
    EventDispatcher::Dispatch(UiBaseItemHideStarted<UiScreen::Definition>(screen->ItemId()));
    screen->Hide({this,
                  [this, screen, hideCallback] {
                      Release(*screen);
                      hideCallback.Call();
                  }},
                 hiddenCallback);
}

}  // namespace Modules::UiKit
