#pragma once
#include "tools/devmenu/BaseDevContent.h"
#include "tools/devmenu/DevCanvas.h"

namespace DevMenu {

/// Puts content into the older menu.
class DevMenuManager {
public:
    /// What the menu cannot show ends it with an error; the widgets before that stay.
    static void Initialize(const DevContentPtr& baseDevContent);
    static void HideDevMenu() { DevCanvas::Instance().ChangeDevMenuVisibility(false); }
};

}  // namespace DevMenu
