#pragma once
#include "uikit/widgets/BaseKeysPanel.h"

namespace Modules::UiKit {

/// The kit's row of keys, as many as its screen says.
class KeysPanel final : public BaseKeysPanel {
public:
    void Show(int keysCount, const Engine::Action& callback = {}) { ShowKeys(keysCount, callback); }
    void Hide(const Engine::Action& callback = {}) { HideKeys(callback); }
    /// False when none is left.
    bool TrySpendKey() { return TryHideLastKey(); }

    REFLECT(KeysPanel, BaseKeysPanel)
};

}  // namespace Modules::UiKit
