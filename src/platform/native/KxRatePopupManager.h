#pragma once

namespace Modules::General {

/// The app store's rating dialog. The desktop has none, so the game uses its own.
class KxRatePopupManager {
public:
    static bool IsAvalaiblePopUp() { return false; }
    static void ShowPopUp() {}
};

}  // namespace Modules::General
