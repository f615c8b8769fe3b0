/*
 * Fades the decline button in after a delay and accepts input only once the fade has ended.
 */
#include "game/gui/NoThanksButton.h"

#include "engine/ui/UiTweens.h"

namespace Mirovane {

void NoThanksButton::SetVisible(bool visible) {
    // A fade still waiting from an earlier call would otherwise reveal a button that was just
    // hidden.
    Tweens::Kill(noThanksCanvasGroup);
    noThanksCanvasGroup->alpha = 0;
    noThanksCanvasGroup->interactable = false;
    if (!visible) return;
    Tweens::Fade(noThanksCanvasGroup, 1, 0.15f).SetEase(Ease::Linear).SetDelay(showDelay).OnComplete([group = noThanksCanvasGroup] {
        group->interactable = true;
    });
}

void NoThanksButton::OnDestroy() { Tweens::Kill(noThanksCanvasGroup); }

}  // namespace Mirovane
