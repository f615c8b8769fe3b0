/*
 * Offers the player an extra try when the boss level asks for one, and sends the answer back.
 * ExtraTryRequested shows the panel with either the video button or the free button, depending on
 * the ad settings. The button handlers turn a click or a video's end into a BossExtraTryResult and
 * pass it to RespondAndHide, which fades the panel out, destroys it and raises the answer that
 * BossModeController waits for.
 */
#include "game/boss/BossExtraTryRequestPanel.h"

#include "engine/ui/UiTweens.h"
#include "framework/Services.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"

namespace Mirovane {

void BossExtraTryRequestPanel::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    canvasGroup->Owner().SetActive(false);
    adsButton->Initialize(AdPlacement);
}

void BossExtraTryRequestPanel::OnEnable() {
    Listen(gameEventService->BossEvents().ExtraTryRequested, &BossExtraTryRequestPanel::BossEvents_OnExtraTryRequested);
    Listen(adsButton->OnRewardedVideoButtonShow, &BossExtraTryRequestPanel::AdsButton_OnRewardedVideoButtonShow);
    Listen(adsButton->OnSkipButtonClick, &BossExtraTryRequestPanel::AdsButton_OnSkipButtonClick);
    Listen(freeButton->Click, &BossExtraTryRequestPanel::FreeButton_OnClick);
}

void BossExtraTryRequestPanel::BossEvents_OnExtraTryRequested() {
    canvasGroup->Owner().SetActive(true);
    canvasGroup->alpha = 0;
    const auto settings = Modules::General::Services::AdvertisingManager()->GetPlacementSettings(AdPlacement);
    // States other than Rewarded lead to the free button, so one of the two buttons is always
    // shown.
    const bool isVideo = settings.showAdsState == RewardedVideoShowingAdsState::Rewarded;
    adsButton->Owner().SetActive(isVideo);
    freeButton->Owner().SetActive(!isVideo);
    // The id lets RespondAndHide and OnDestroy stop this fade.
    Tweens::Fade(canvasGroup, 1, FadeDuration).SetId(this);
}

// Results other than Success and Skip send no answer, and the panel stays open.
void BossExtraTryRequestPanel::AdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result == AdActionResultType::Success)
        RespondAndHide({RewardedVideoShowingAdsState::Rewarded, BossExtraTryStatus::Approved, AdPlacement});
    else if (result == AdActionResultType::Skip) RespondAndHide({RewardedVideoShowingAdsState::None, BossExtraTryStatus::Skipped, {}});
}

void BossExtraTryRequestPanel::AdsButton_OnSkipButtonClick() {
    // Ends the video request first; a result that still arrives is dropped by RespondAndHide.
    adsButton->StopRewardRequest();
    RespondAndHide({RewardedVideoShowingAdsState::None, BossExtraTryStatus::Skipped, {}});
}

void BossExtraTryRequestPanel::FreeButton_OnClick() {
    RespondAndHide({RewardedVideoShowingAdsState::FreeReward, BossExtraTryStatus::Approved, {}});
}

void BossExtraTryRequestPanel::RespondAndHide(const BossExtraTryResult& extraTryResult) {
    // Respond only once: a video that was already requested can still end after the player has skipped it.
    if (std::exchange(hasResponded, true)) return;
    adsButton->SetEnabled(false);
    freeButton->SetEnabled(false);
    // The fade in may still be running and would pull alpha towards 1 against the fade out below.
    Tweens::Kill(this);
    // The next object to grind replaces the screen immediately.
    GetTransform().SetParent(&GameManager::Instance()->LateGuiRoot()->GetTransform(), false);
    // The panel stays above the next screen for another 0.5 seconds and would otherwise catch its
    // touches.
    canvasGroup->blocksInput = false;
    Tweens::Sequence(this).Append(Tweens::Fade(canvasGroup, 0, FadeDuration)).Then([this] { Destroy(&Owner()); });
    // Comes last because the answer can send the game back to grinding, and by then the panel has
    // to be out of the old screen.
    gameEventService->BossEvents().RespondOnExtraTry(extraTryResult);
}

}  // namespace Mirovane
