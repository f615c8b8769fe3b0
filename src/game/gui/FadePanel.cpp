/*
 * Creates a panel and plays one sequence on it: fade in, event, fade out, event. With a
 * fadeDuration of 0.5 the whole takes 1.
 */
#include "game/gui/FadePanel.h"

#include "engine/ui/UiTweens.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"

namespace Mirovane {

FadePanel* FadePanel::CreateAndRun(float fadeDuration) {
    auto* panel = Assets::Create<FadePanel>(Paths::Screens::FadePanel, &GameManager::Instance()->LateGuiRoot()->GetTransform());
    panel->Run(fadeDuration);
    return panel;
}

void FadePanel::Run(float fadeDuration) {
    canvasGroup->alpha = 0;
    Tweens::Sequence(this)
        .Append(Tweens::Fade(canvasGroup, 1, fadeDuration))
        .Then([this] { FadeInFinished.Raise(this); })
        .Append(Tweens::Fade(canvasGroup, 0, fadeDuration))
        .Then([this] { FadeOutFinished.Raise(this); });
}

// The sequence's callbacks hold this panel, so they mustn't outlive it.
void FadePanel::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
