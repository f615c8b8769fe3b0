#pragma once
#include "game/base/Game.h"
#include "uikit/widgets/BaseKeysPanel.h"

namespace Mirovane::Gui {

/// The player's keys below the nine chests, one of which goes for every chest that is opened.
class KeysPanel final : public Modules::UiKit::BaseKeysPanel {
public:
    void Show(const Action& callback = {});
    void Hide(const Action& callback = {}) { HideKeys(callback); }
    /// False when there is none.
    bool TrySpendKey();

protected:
    void OnKeyShown(int index) override;

private:
    REFLECT(KeysPanel, BaseKeysPanel)
};

}  // namespace Mirovane::Gui
