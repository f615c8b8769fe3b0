/*
 * Requests a rewarded video and, when none can be shown, runs a countdown while checking in each
 * update whether one has become available. A click and an automatic retry both go through
 * PerformClick, and the result returns through AdvertisingManager_OnVideoShow. The time left
 * survives failed retries and is restored only by a reset.
 */
#include "uikit/video/VideoRequestButton.h"

#include <fmt/format.h>

#include "engine/base/Time.h"
#include "framework/Services.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

using General::AdModule;
using General::Services;

void VideoRequestButton::Initialize(const std::string& buttonPlacement) {
    placement = buttonPlacement;
    ResetButtonCondition();
}

void VideoRequestButton::OnEnable() {
    if (rewardButton) Listen(rewardButton->Click, &VideoRequestButton::RewardButton_OnClick);
}

void VideoRequestButton::PerformClick() {
    IAdvertisingManager* advertising = Services::AdvertisingManager();
    if (!advertising || isRequestPending) return;
    isTimerStarted = false;
    // Set before the request, so that a result delivered during the call can clear it again.
    isRequestPending = true;
    advertising->TryShowAdByModule(AdModule::RewardedVideo, placement, {this, &VideoRequestButton::AdvertisingManager_OnVideoShow});
}

void VideoRequestButton::AdvertisingManager_OnVideoShow(AdActionResultType result) {
    // Cleared before the result is handled, so that handlers can start another request.
    isRequestPending = false;
    OnRewardedVideoShow(result);
}

void VideoRequestButton::ResetButtonCondition() {
    isTimerStarted = false;
    currentCounterValue = ButtonLabelCounterValue;
    remainingTime = ButtonTimerValue;
}

void VideoRequestButton::OnRewardedVideoShow(AdActionResultType result) {
    switch (result) {
        case AdActionResultType::Error:
        case AdActionResultType::NotAvailable:
            // Resumes an earlier countdown: 7.4 left gives 7. On a first failure the time is still
            // 10, so the label stays at 9.
            if (remainingTime < ButtonTimerValue) currentCounterValue = static_cast<int>(std::floor(remainingTime));
            ShowVideoImage(false);
            isTimerStarted = true;
            UpdateLabel();
            break;
        case AdActionResultType::NoInternet:
            // Being offline ends the waiting instead of starting a countdown.
            ResetButtonCondition();
            UiManager::ShowNoInternet();
            break;
        case AdActionResultType::Success:
        case AdActionResultType::Skip:
            ResetButtonCondition();
    }
}

void VideoRequestButton::OnUpdate() {
    if (!isTimerStarted) return;
    // The label changes only when a whole second is passed: 9.5 floors to 9 and changes nothing,
    // 8.9 gives 8.
    if (const int seconds = static_cast<int>(std::floor(remainingTime)); seconds < currentCounterValue) {
        currentCounterValue = seconds;
        UpdateLabel();
    }
    remainingTime -= Engine::Time::Delta();
    IAdvertisingManager* advertising = Services::AdvertisingManager();
    // Retries go on after the countdown has run out. PerformClick stops the timer, and another
    // failure starts it again.
    if (advertising && advertising->IsAdModuleByPlacementAvailable(AdModule::RewardedVideo, placement)) PerformClick();
}

void VideoRequestButton::ShowVideoImage(bool isReady) {
    videoImageComponent->SetActive(isReady);
    advertisingLoaderComponent->SetActive(!isReady);
}

void VideoRequestButton::ShowNormalLook() {
    ShowVideoImage(true);
    // UpdateLabel hides the counter below 0, so it has to be activated again here.
    counter->Owner().SetActive(true);
    UpdateLabel();
}

void VideoRequestButton::UpdateLabel() {
    // 0 is still shown; with -0.2 left the value is -1 and the counter disappears.
    if (currentCounterValue >= 0) counter->text = fmt::format("{}", currentCounterValue);
    else counter->Owner().SetActive(false);
}

}  // namespace Modules::UiKit
