#pragma once
#include "tools/devmenu/BaseDevContent.h"
#include "tools/devmenu/DevCanvas.h"

namespace DevMenu {

/// Adds content to the older menu.
class DevMenuManager {
public:
    /// Throws at the first widget that can't be shown; those before it stay.
    static void Initialize(const DevContentPtr& baseDevContent);
    static void HideDevMenu() { DevCanvas::Instance().ChangeDevMenuVisibility(false); }
};

}  // namespace DevMenu
