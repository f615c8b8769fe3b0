#pragma once
#include "game/base/Game.h"

namespace Mirovane::Gui {

/// Swells and shrinks for ever, so that the eye finds it.
class ProgressMapItemIconBounce final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;
    REFLECT(ProgressMapItemIconBounce, Component)
};

}  // namespace Mirovane::Gui
