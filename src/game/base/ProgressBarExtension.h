#pragma once
#include "engine/base/Ease.h"
#include "engine/tween/Tweens.h"

namespace Hc::HelperClasses {

class ProgressBarExtension {
public:
    /// Animates the bar from its current value. The caller can set ease and id.
    template <class ProgressBar>
    static Engine::Tween DOProgress(ProgressBar& progressBar, float progress, float duration) {
        return Engine::Tweens::To(progressBar, &ProgressBar::Progress, &ProgressBar::SetProgress, progress, duration);
    }
};

}  // namespace Hc::HelperClasses
