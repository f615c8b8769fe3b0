#pragma once
#include "uikit/UiBaseManager.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

/// Popups lie on each other, each a step higher. Only the topmost can go.
class UiPopupManager final : public UiBaseManager {
public:
    /// None when it is there already, or no T.
    template <class T = UiPopup>
    T* Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        return dynamic_cast<T*>(ShowItem(type, std::move(settings), std::move(events)));
    }
    void HideCurrent(Action hideCallback = {}, Action hiddenCallback = {});
    const std::vector<Ref<UiBaseItem>>& ActiveItems() const { return activeItems; }
    bool IsOpen(const std::string& type) const;

protected:
    const char* Kind() const override { return "Popup"; }

private:
    UiBaseItem* ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events);

    std::vector<Ref<UiBaseItem>> activeItems;  // the lowest first
    int sortingOrderChangeStep = 100;
    REFLECT(UiPopupManager, UiBaseManager, sortingOrderChangeStep)
};

}  // namespace Modules::UiKit
