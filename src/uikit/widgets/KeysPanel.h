#pragma once
#include "uikit/widgets/BaseKeysPanel.h"

namespace Modules::UiKit {

/// The kit's standard row of keys; its screen sets the number.
class KeysPanel final : public BaseKeysPanel {
public:
    void Show(int keysCount, const Engine::Action& callback = {}) { ShowKeys(keysCount, callback); }
    void Hide(const Engine::Action& callback = {}) { HideKeys(callback); }
    /// At most as many as fit into the panel.
    int VisibleKeysCount() const { return ActiveKeysCount(); }
    /// False if there is none left.
    bool TrySpendKey() { return TryHideLastKey(); }
    using BaseKeysPanel::Reset, BaseKeysPanel::ResetKeys, BaseKeysPanel::TryHideLastKey;

    REFLECT(KeysPanel, BaseKeysPanel)
};

}  // namespace Modules::UiKit
