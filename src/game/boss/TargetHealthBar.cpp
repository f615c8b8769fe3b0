/*
 * Animates the bar to the target's share of its starting health and hides it once it has run
 * empty.
 */
#include "game/boss/TargetHealthBar.h"

#include "game/base/ProgressBarExtension.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void TargetHealthBar::Initialize(TargetDef& target) {
    // Without a bar there is no subscription either, so the health handler can use progressBar
    // unchecked.
    if (!progressBar) return;  // it couldn't be loaded
    targetDef = &target;
    startHealth = target.Health();
    progressBar->SetProgress(1);
    Listen(target.HealthChanged, &TargetHealthBar::TargetDef_OnHealthChanged);
}

void TargetHealthBar::TargetDef_OnHealthChanged(TargetDef* target, float) {
    Tweens::Kill(this);
    // 30 health left of 120 moves the bar to 0.25.
    Hc::HelperClasses::ProgressBarExtension::DOProgress(*progressBar, target->Health() / startHealth, 0.2f)
        .SetId(this)
        .OnComplete(this, [this] {
            // Checked when the tween ends, so the player sees the bar empty first.
            if (targetDef && targetDef->Health() <= 0) Owner().SetActive(false);  // nothing left to display
        });
}

void TargetHealthBar::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
