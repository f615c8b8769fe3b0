/*
 * Animates a toast through its scale alone.
 */
#include "game/gui/Toast.h"

namespace Mirovane {

void Toast::SetText(const std::string& text) {
    for (Label* label : labels) label->text = text;
}

TweenSequence Toast::AppearSequence(Transform& target) {
    target.SetLocalScale(0);
    return Tweens::Sequence().Append(Tweens::Scale(target, 1, 0.2f).SetEase(Ease::OutBack)).Wait(1);
}

// Takes 0.2 + 1 + 0.3 = 1.5 seconds. The id is what OnDestroy uses to kill the sequence.
TweenSequence Toast::Show() { return AppearSequence(GetTransform()).SetId(this).Append(Tweens::Scale(this, 0, 0.3f)); }

}  // namespace Mirovane
