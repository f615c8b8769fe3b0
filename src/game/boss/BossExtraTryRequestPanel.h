/*
 * Connects the level's request for an extra try with the player's answer by video, free button or
 * skip. The button handlers all end in RespondAndHide, and hasResponded keeps it to one answer.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/RewardedVideos.h"
#include "game/gui/CancellableRewardVideoButton.h"

namespace Mirovane {

/// Offers another object if all have been shot and the boss isn't beaten.
class BossExtraTryRequestPanel final : public Component {
public:
    // In seconds, for the fade in and the fade out.
    static constexpr float FadeDuration = 0.5f;
    // Used for the button's setup and for the settings that choose the button, so both refer to
    // the same placement.
    static constexpr const char* AdPlacement = RewardedVideoPlacements::BossExtraTry;

    /// Answers for the player, once.
    void RespondAndHide(const BossExtraTryResult& extraTryResult);

protected:
    void OnWake() override;
    void OnEnable() override;
    // The fade out has a callback that uses this, so it must not outlive the panel.
    void OnDestroy() override { Tweens::Kill(this); }

private:
    void BossEvents_OnExtraTryRequested();
    void AdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result);
    void AdsButton_OnSkipButtonClick();
    void FreeButton_OnClick();

    Ref<CanvasGroup> canvasGroup;
    Ref<CancellableRewardVideoButton> adsButton;
    Ref<Button> freeButton;
    // Never set back, because the panel is destroyed after its answer.
    bool hasResponded = false;
    IGameEventService* gameEventService = nullptr;
    REFLECT(BossExtraTryRequestPanel, Component, canvasGroup, adsButton, freeButton)
};

}  // namespace Mirovane
