/*
 * Keeps two progress bars and a sign in step with the active grindable. After other updates, it
 * polls the level for the current progress and passes the values to two helpers, which start a
 * tween only if their value has changed.
 */
#include "game/grinding/GrindingProgressBar.h"

#include "game/ServicesHub.h"
#include "game/base/ProgressBarExtension.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void GrindingProgressBar::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    positiveProgressBar->SetProgress(0);
    negativeProgressBar->SetProgress(0);
}

void GrindingProgressBar::OnLateUpdate() {
    const LevelController* level = levelService->ActiveLevel();
    const GrindableRoot* grindable = level && level->GrindingController() ? level->GrindingController()->ActiveGrindable() : nullptr;
    const GrindProgress* progress = grindable ? GrindableRootExtension::GetProgress(*grindable) : nullptr;
    // Without progress the bars keep their last values. Past this line level and its grinding
    // controller can't be null, so they are used unchecked below.
    if (!progress) return;
    Update(*positiveProgressBar, progressPositive, progress->CorrectProgress());
    Update(*negativeProgressBar, progressNegative, progress->IncorrectProgress());
    SetLetGoSignEnlarged(level->GrindingController()->IsAutoLaunchProgressAchieved());
}

void GrindingProgressBar::SetLetGoSignEnlarged(bool value) {
    // The exchange stores the new state and returns the old one, so an unchanged value doesn't
    // restart the tween.
    if (!letGoSign || std::exchange(isLetGoSignEnlarged, value) == value) return;
    Tweens::Kill(letGoSign);
    Tweens::Scale(letGoSign, value ? 1.7f : 1.0f, 0.2f).SetEase(Ease::OutBack);
}

void GrindingProgressBar::Update(Modules::UiKit::ProgressBar& bar, float& shown, float progress) {
    // Compares with the last target, not the bar's momentary position: after a change from 0.2 to
    // 0.3, later frames at 0.3 leave the tween running.
    if (Approximately(progress, shown)) return;
    Tweens::Kill(bar);
    Hc::HelperClasses::ProgressBarExtension::DOProgress(bar, progress, Duration).SetId(bar);
    shown = progress;
}

void GrindingProgressBar::OnDestroy() {
    Tweens::Kill(positiveProgressBar);
    Tweens::Kill(negativeProgressBar);
}

}  // namespace Mirovane
