#pragma once
#include "engine/base/Ease.h"
#include "engine/tween/Tweens.h"

namespace Hc::HelperClasses {

class ProgressBarExtension {
public:
    /// Moves the bar from where it stands. Ease and id are up to the caller.
    template <class ProgressBar>
    static Engine::Tween DOProgress(ProgressBar& progressBar, float progress, float duration) {
        return Engine::Tweens::To(progressBar, &ProgressBar::Progress, &ProgressBar::SetProgress, progress, duration);
    }
};

}  // namespace Hc::HelperClasses
