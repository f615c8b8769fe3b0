/*
 * Connects one progress bar to one target through the target's health event.
 */
#pragma once
#include "game/base/Game.h"
#include "uikit/ProgressBar.h"

namespace Mirovane {

class TargetDef;

/// Shows a large target's remaining health.
class TargetHealthBar final : public Component {
public:
    // Takes the health at this moment as a full bar, so call it before the target is damaged.
    void Initialize(TargetDef& target);

protected:
    void OnDestroy() override;

private:
    void TargetDef_OnHealthChanged(TargetDef*, float previousHealth);

    Ref<Modules::UiKit::ProgressBar> progressBar;
    Ref<TargetDef> targetDef;
    // Divisor for the bar's fraction.
    float startHealth = 1;
    REFLECT(TargetHealthBar, Component, progressBar)
};

}  // namespace Mirovane
