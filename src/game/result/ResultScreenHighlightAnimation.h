#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A pulsing, rotating light behind the rewards. Nothing else may animate its scale: every pulse starts where the first
/// one did.
class ResultScreenHighlightAnimation final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override { Tweens::Kill(this); }
    REFLECT(ResultScreenHighlightAnimation, Component)
};

}  // namespace Mirovane
