#include "game/gui/RewardVideoButtons.h"

#include <fmt/format.h>

#include "engine/base/Time.h"
#include "engine/ui/UiTweens.h"
#include "framework/Services.h"
#include "uikit/UiManager.h"

namespace Mirovane {

using Modules::General::AdModule;

// ---- SingleRewardedVideoButton

IAdvertisingManager* SingleRewardedVideoButton::AdvertisingManager() {
    if (!advertisingManager) advertisingManager = Modules::General::Services::AdvertisingManager();
    return advertisingManager;
}

void SingleRewardedVideoButton::Initialize(const std::string& videoPlacement) {
    placement = videoPlacement;
    ResetButtonCondition();
}

void SingleRewardedVideoButton::OnEnable() { Listen(rewardButton->Click, &SingleRewardedVideoButton::RewardButton_OnClick); }

void SingleRewardedVideoButton::PerformClick() {
    if (!AdvertisingManager()) return;
    isTimerStarted = false;
    advertisingManager->TryShowAdByModule(AdModule::RewardedVideo, placement, {this, &SingleRewardedVideoButton::OnRewardedVideoShow});
}

void SingleRewardedVideoButton::ResetButtonCondition() {
    isTimerStarted = false;
    currentCounterValue = ButtonLabelCounterValue;
    remainingTime = ButtonTimerValue;
}

void SingleRewardedVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    switch (result) {
        case AdActionResultType::Error:
        case AdActionResultType::NotAvailable:
            if (remainingTime < ButtonTimerValue) currentCounterValue = static_cast<int>(std::floor(remainingTime));
            videoImageComponent->SetActive(false);
            advertisingLoaderComponent->SetActive(true);
            isTimerStarted = true;
            UpdateLabel();
            break;
        case AdActionResultType::NoInternet:
            ResetButtonCondition();
            if (auto* uiManager = Modules::UiKit::UiManager::Instance()) uiManager->Show("NoInternet");
            break;
        default:
            ResetButtonCondition();
    }
}

void SingleRewardedVideoButton::OnUpdate() {
    if (!isTimerStarted) return;
    if (AdvertisingManager() && advertisingManager->IsAdModuleByPlacementAvailable(AdModule::RewardedVideo, placement))
        return PerformClick();
    if (const int seconds = static_cast<int>(std::floor(remainingTime)); seconds < currentCounterValue) {
        currentCounterValue = seconds;
        UpdateLabel();
    }
    remainingTime -= Time::Delta();
}

void SingleRewardedVideoButton::UpdateLabel() {
    if (currentCounterValue >= 0) counter->text = fmt::format("{}", currentCounterValue);
    else counter->Owner().SetActive(false);
}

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

void BaseRewardVideoButton::SkipButton_OnClick() {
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
    videoImageComponent->SetActive(true);
    counter->Owner().SetActive(true);
    advertisingLoaderComponent->SetActive(false);
}

void CancellableRewardVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    BaseRewardVideoButton::OnRewardedVideoShow(result);
    OnRewardedVideoButtonShow.Raise(this, result);
}

}  // namespace Mirovane
