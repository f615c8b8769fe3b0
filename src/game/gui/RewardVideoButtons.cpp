/*
 * Offers a video for a reward beside an optional way to decline. Enabling the video button also
 * subscribes to the skip button and fades it in; disabling it undoes both. A skip raises
 * OnSkipButtonClick and resets the button, while the result of a video reaches the screen through
 * OnRewardedVideoButtonShow.
 */
#include "game/gui/RewardVideoButtons.h"

#include "engine/ui/UiTweens.h"

namespace Mirovane {

// ---- NoThanksButton

void NoThanksButton::SetVisible(bool visible) {
    Tweens::Kill(noThanksCanvasGroup);
    noThanksCanvasGroup->alpha = 0;
    noThanksCanvasGroup->interactable = false;
    if (!visible) return;
    Tweens::Fade(noThanksCanvasGroup, 1, 0.15f).SetEase(Ease::Linear).SetDelay(showDelay).OnComplete([group = noThanksCanvasGroup] {
        group->interactable = true;
    });
}

// The delayed fade works on the canvas group, so it mustn't outlive this component.
void NoThanksButton::OnDestroy() { Tweens::Kill(noThanksCanvasGroup); }

// ---- BaseRewardVideoButton

void BaseRewardVideoButton::OnEnable() {
    SingleRewardedVideoButton::OnEnable();
    if (!skipButton) return;
    skipButton->AddListener(this, &BaseRewardVideoButton::SkipButton_OnClick);
    skipButton->SetVisible(true);
}

void BaseRewardVideoButton::OnDisable() {
    SingleRewardedVideoButton::OnDisable();
    if (!skipButton) return;
    skipButton->RemoveListener(this, &BaseRewardVideoButton::SkipButton_OnClick);
    skipButton->SetVisible(false);
}

void BaseRewardVideoButton::SetInteractable(bool isOn) {
    SingleRewardedVideoButton::SetInteractable(isOn);
    if (skipButton) skipButton->SetInteractable(isOn);
}

void BaseRewardVideoButton::SkipButton_OnClick() {
    // Ignored while isAsking is set, so that a skip doesn't compete with the video's result.
    if (isAsking) return;
    OnSkipButtonClick.Raise();
    ResetButtonCondition();
}

// ---- CancellableRewardVideoButton

void CancellableRewardVideoButton::SetEnabled(bool value) {
    rewardButton->SetEnabled(value);
    if (skipButton) skipButton->SetEnabled(value);
}

void CancellableRewardVideoButton::ResetButtonCondition() {
    BaseRewardVideoButton::ResetButtonCondition();
    ShowRestingLook();
}

void CancellableRewardVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    // The base class handles the result first, so subscribers to the event find that already done.
    BaseRewardVideoButton::OnRewardedVideoShow(result);
    OnRewardedVideoButtonShow.Raise(this, result);
}

}  // namespace Mirovane
