#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Light that breathes and turns behind what was won.
class ResultScreenHighlightAnimation final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override { Tweens::Kill(this); }
    REFLECT(ResultScreenHighlightAnimation, Component)
};

}  // namespace Mirovane
