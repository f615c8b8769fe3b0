/*
 * Shows an amount out of a needed total as a fill and a label. Both entry points store the numbers
 * and leave the drawing to UpdateProgress, which can animate the fill.
 */
#include "game/result/HammersProgress.h"

#include <fmt/format.h>

#include "engine/ui/UiTweens.h"

namespace Mirovane {

void HammersProgress::Initialize(int value, int need) {
    amount = value;
    amountNeed = need;
    UpdateProgress(false);
}

void HammersProgress::UpdateProgress(bool isAnimated) {
    // Stops a fill still under way, which would otherwise compete with the new value.
    Tweens::Kill(curtain);
    // The casts keep the fraction: 3 of 4 gives 0.75, where whole numbers would give 0. An amount
    // above the need stays at 1.
    const float fill = std::clamp(static_cast<float>(amount) / static_cast<float>(amountNeed), 0.0f, 1.0f);
    if (isAnimated) {
        // The label changes only when the fill has ended.
        Tweens::Fill(curtain, fill, Duration).OnComplete(this, &HammersProgress::UpdateStarsCounter);
        return;
    }
    curtain->fillAmount = fill;
    UpdateStarsCounter();
}

void HammersProgress::IncrementStar() {
    ++amount;
    UpdateProgress(true);
}

void HammersProgress::UpdateStarsCounter() { label->text = fmt::format("{}/{}", amount, amountNeed); }

TweenSequence HammersProgress::Show(float delay) { return Tweens::Sequence().Wait(delay).Append(Tweens::Scale(this, 1, Duration)); }

TweenSequence HammersProgress::Hide() { return Tweens::Sequence().Append(Tweens::Scale(this, 0, Duration)); }

}  // namespace Mirovane
