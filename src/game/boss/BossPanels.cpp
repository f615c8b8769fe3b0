/*
 * Implements the two panels of a boss level, both driven by boss events and hidden until needed.
 * The intro panel presents the boss when the first grinding starts, unless it was the last level
 * introduced. The extra try panel appears when the objects have run out, offers a video or a free
 * try, and returns the player's choice through the same boss events. Each panel registers its
 * tweens under itself, so that they can be stopped together.
 */
#include "game/boss/BossPanels.h"

#include "engine/base/Statics.h"
#include "engine/ui/UiTweens.h"
#include "framework/Services.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/boss/BossTitles.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

// ---- BossIntroPanel

static int latestShowLevel = -1;  // for the whole run of the game
// Gives the reset the same start value as above, with which the next boss level shows its intro.
static const Statics::Reset reset{[] { latestShowLevel = -1; }};

void BossIntroPanel::OnWake() { canvasGroup->Owner().SetActive(false); }

void BossIntroPanel::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().BossEvents().FirstGrindStarted, &BossIntroPanel::BossEvents_OnFirstGrindStarted);
}

void BossIntroPanel::BossEvents_OnFirstGrindStarted() {
    const int level = ServicesHub::Instance().PlayerDataService().CurrentLevel();
    // Stores the level and compares the one before: a retry of level 7 finds 7 and shows nothing,
    // while level 8 runs the intro.
    if (std::exchange(latestShowLevel, level) != level) RunIntro();
}

void BossIntroPanel::RunIntro() {
    // Needs an active level in boss mode whose controller has been initialized; none of these
    // steps is checked.
    const TargetType boss = ServicesHub::Instance().LevelService().ActiveLevel()->BossModeController()->LevelData()->GetBossTargetType();
    titleLabel->text = BossTitles::Get(boss);
    bossImage->sprite = ServicesHub::Instance().AssetServices().Boss().LoadIntroIcon(boss);
    // Uses the size of the sprite set just before, so the order matters.
    bossImage->SetNativeSize();
    canvasGroup->Owner().SetActive(true);
    canvasGroup->alpha = 0;
    // The signs and the picture start at scale 0, so they stay invisible while the panel fades in.
    alertSignAnchor->SetLocalScale(0);
    alertTextAnchor->SetLocalScale(0);
    bossImage->GetTransform().SetLocalScale(0);
    backParticleSystem->Play();

    // Each Append waits for the steps before it, while Join runs alongside the last one. The
    // picture jumps to a scale of 0.2 just before its own tween, so it doesn't grow from nothing.
    // The panel is fully shown after 0.6 seconds, begins to fade at 2.6 and is switched off at
    // 2.8.
    Tweens::Sequence(this)
        .Append(Tweens::Fade(canvasGroup, 1, 0.2f))
        .Append(Tweens::Scale(alertSignAnchor, 1, 0.2f).SetEase(Ease::OutBack))
        .Join(Tweens::Scale(alertTextAnchor, 1, 0.2f).SetEase(Ease::OutBack))
        .Join(Tweens::MoveLocal(titleLabel, Vector3(0), 0.2f).SetEase(Ease::OutBack))
        .Then([this] { bossImage->GetTransform().SetLocalScale(0.2f); })
        .Append(Tweens::Scale(bossImage, 1, 0.2f).SetEase(Ease::OutBack))
        .Wait(2)
        .Then([this] { backParticleSystem->Stop(); })
        .Append(Tweens::Fade(canvasGroup, 0, 0.2f))
        .Then([this] { canvasGroup->Owner().SetActive(false); });
}

// ---- BossExtraTryRequestPanel

void BossExtraTryRequestPanel::OnWake() {
    // Kept for OnEnable, which already needs it to listen.
    gameEventService = &ServicesHub::Instance().GameEventService();
    adsButton->Initialize(AdPlacement);
    canvasGroup->Owner().SetActive(false);
}

void BossExtraTryRequestPanel::OnEnable() {
    Listen(gameEventService->BossEvents().ExtraTryRequested, &BossExtraTryRequestPanel::BossEvents_OnExtraTryRequested);
    Listen(adsButton->OnRewardedVideoButtonShow, &BossExtraTryRequestPanel::AdsButton_OnRewardedVideoButtonShow);
    Listen(adsButton->OnSkipButtonClick, &BossExtraTryRequestPanel::AdsButton_OnSkipButtonClick);
    Listen(freeButton->Click, &BossExtraTryRequestPanel::FreeButton_OnClick);
}

void BossExtraTryRequestPanel::BossEvents_OnExtraTryRequested() {
    canvasGroup->Owner().SetActive(true);
    // Starts transparent, so that the panel doesn't flash before the fade in.
    canvasGroup->alpha = 0;
    const auto settings = Modules::General::Services::AdvertisingManager()->GetPlacementSettings(AdPlacement);
    // The video is offered only in the state Rewarded. The free button covers the others, so the
    // player always has a way to accept.
    const bool isVideo = settings.showAdsState == RewardedVideoShowingAdsState::Rewarded;
    adsButton->Owner().SetActive(isVideo);
    freeButton->Owner().SetActive(!isVideo);
    // Carries the panel as its id, by which RespondAndHide finds and stops it.
    Tweens::Fade(canvasGroup, 1, FadeDuration).SetId(this);
}

// Only a finished or a skipped video counts as an answer. After another result the panel waits for
// a new choice.
void BossExtraTryRequestPanel::AdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result == AdActionResultType::Success)
        RespondAndHide({RewardedVideoShowingAdsState::Rewarded, BossExtraTryStatus::Approved, AdPlacement});
    else if (result == AdActionResultType::Skip) RespondAndHide({RewardedVideoShowingAdsState::None, BossExtraTryStatus::Skipped, {}});
}

void BossExtraTryRequestPanel::AdsButton_OnSkipButtonClick() {
    // Stops the request before the answer goes out, since the player no longer waits for the
    // video.
    adsButton->StopRewardRequest();
    RespondAndHide({RewardedVideoShowingAdsState::None, BossExtraTryStatus::Skipped, {}});
}

void BossExtraTryRequestPanel::FreeButton_OnClick() {
    // Approved like a watched video, but marked as a free reward and without a placement, because
    // no ad was involved.
    RespondAndHide({RewardedVideoShowingAdsState::FreeReward, BossExtraTryStatus::Approved, {}});
}

void BossExtraTryRequestPanel::RespondAndHide(const BossExtraTryResult& extraTryResult) {
    // No second answer while it fades, and none from a video that was asked for before.
    if (std::exchange(hasAnswered, true)) return;
    // Both buttons are locked for the fade out, whichever of them is visible.
    adsButton->SetEnabled(false);
    freeButton->SetEnabled(false);
    // Stops a fade in that is still running, since both fades would change the same alpha.
    Tweens::Kill(this);
    // Fades from the current alpha, so an answer given during the fade in causes no jump.
    Tweens::Sequence(this).Append(Tweens::Fade(canvasGroup, 0, FadeDuration)).Then([this] { canvasGroup->Owner().SetActive(false); });
    // The answer doesn't wait for the fade, so the level goes on while the panel is still
    // disappearing.
    gameEventService->BossEvents().RespondOnExtraTry(extraTryResult);
}

}  // namespace Mirovane
