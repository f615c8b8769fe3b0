/*
 * Runs an endless scale tween between 1.2 and 1, about 0.67 seconds each way, from waking until
 * the component is destroyed.
 */
#include "game/menu/ProgressMapItemIconBounce.h"

#include "engine/tween/Tweens.h"

namespace Mirovane::Gui {

void ProgressMapItemIconBounce::OnWake() {
    static constexpr float HalfCycle = 0.6666667f;
    Tweens::Sequence(this)
        .Append(Tweens::Scale(this, 1.2f, HalfCycle).SetEase(Ease::OutQuad))
        .Append(Tweens::Scale(this, 1, HalfCycle).SetEase(Ease::InQuad))
        .SetLoops(-1);
}

// The loop has no end of its own, so it has to be stopped along with its target.
void ProgressMapItemIconBounce::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane::Gui
