#pragma once
#include "game/base/Game.h"

namespace Mirovane::Gui {

/// Pulses endlessly to attract attention.
class ProgressMapItemIconBounce final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;
    REFLECT(ProgressMapItemIconBounce, Component)
};

}  // namespace Mirovane::Gui
