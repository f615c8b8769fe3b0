#pragma once

namespace Modules::General {

/// The store's own question for a rating. This phone has none, so the game asks by itself.
class KxRatePopupManager {
public:
    static bool IsAvalaiblePopUp() { return false; }
    static void ShowPopUp() {}
};

}  // namespace Modules::General
