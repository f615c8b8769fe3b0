#pragma once
#include "game/base/Game.h"
#include "uikit/widgets/BaseKeysPanel.h"

namespace Mirovane::Gui {

/// The player's keys, shown below the nine chests. Each opened chest uses one.
class KeysPanel final : public Modules::UiKit::BaseKeysPanel {
public:
    void Show(const Action& callback = {});
    void Hide(const Action& callback = {}) { HideKeys(callback); }
    /// False if there is none left.
    bool TrySpendKey();
    using BaseKeysPanel::Reset, BaseKeysPanel::ResetKeys, BaseKeysPanel::TryHideLastKey;

protected:
    void OnKeyShown(int index) override;

private:
    REFLECT(KeysPanel, BaseKeysPanel)
};

}  // namespace Mirovane::Gui
