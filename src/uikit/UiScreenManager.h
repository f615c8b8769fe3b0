#pragma once
#include "uikit/UiBaseManager.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

/// Shows one screen at a time: others are refused until the current one starts to disappear.
class UiScreenManager final : public UiBaseManager {
public:
    /// Null if it is refused, unknown, or not a T.
    template <class T = UiScreen>
    T* Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        return dynamic_cast<T*>(ShowItem(type, std::move(settings), std::move(events)));
    }
    void HideCurrent(Action hideCallback = {}, Action hiddenCallback = {});
    template <class T = UiScreen>
    T* HideCurrentAndShow(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        HideCurrent();
        return Show<T>(type, std::move(settings), std::move(events));
    }
    template <class T = UiScreen>
    T* GetActiveScreen() const {
        return dynamic_cast<T*>(ActiveItem());
    }

protected:
    const char* Kind() const override { return "Screen"; }

private:
    UiBaseItem* ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events);
    REFLECT(UiScreenManager, UiBaseManager)
};

}  // namespace Modules::UiKit
