#pragma once
#include "uikit/UiBaseManager.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

/// Popups are stacked, each with a higher sorting order.
class UiPopupManager final : public UiBaseManager {
public:
    /// Null if it is already open, unknown, or not a T.
    template <class T = UiPopup>
    T* Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        return dynamic_cast<T*>(ShowItem(type, std::move(settings), std::move(events)));
    }
    /// Hides the topmost one. To hide several, call Hide for each: one with an animator stays the topmost until the next
    /// frame.
    void HideCurrent(Action hideCallback = {}, Action hiddenCallback = {});
    /// No-op if it is already disappearing.
    void Hide(UiBaseItem& popup, Action hideCallback = {}, Action hiddenCallback = {});
    const std::vector<Ref<UiBaseItem>>& ActiveItems() const { return activeItems; }
    bool IsOpen(const std::string& type) const { return Find(type); }

protected:
    const char* Kind() const override { return "Popup"; }

private:
    /// Null if it isn't open.
    UiBaseItem* Find(const std::string& type) const;
    UiBaseItem* ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events);

    int sortingOrderChangeStep = 100;
    REFLECT(UiPopupManager, UiBaseManager, sortingOrderChangeStep)
};

}  // namespace Modules::UiKit
