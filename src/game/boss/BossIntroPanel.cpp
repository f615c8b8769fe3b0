/*
 * Introduces the boss with a short animation when the first grinding of a boss level starts. The
 * event handler compares the current level with the one introduced last and calls RunIntro if they
 * differ. RunIntro takes the title and picture from the active level's boss, resets the panel to
 * its hidden start state and plays one sequence, which also switches the panel off again.
 */
#include "game/boss/BossIntroPanel.h"

#include "engine/base/Statics.h"
#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/boss/BossTitles.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

// Not a member, so that a new panel for a repeated level still knows the intro was shown. -1 means
// no level yet.
static int latestShowLevel = -1;  // remembered until the program ends
static const Statics::Reset reset{[] { latestShowLevel = -1; }};

void BossIntroPanel::OnWake() { canvasGroup->Owner().SetActive(false); }

void BossIntroPanel::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().BossEvents().FirstGrindStarted, &BossIntroPanel::BossEvents_OnFirstGrindStarted);
}

void BossIntroPanel::BossEvents_OnFirstGrindStarted() {
    const int level = ServicesHub::Instance().PlayerDataService().CurrentLevel();
    // The exchange stores the new level and returns the old one: on level 7 it first returns -1
    // and the intro runs, on a retry it returns 7 and it doesn't. Only the latest level is kept,
    // so 7, 8, 7 shows it three times.
    if (std::exchange(latestShowLevel, level) != level) RunIntro();
}

void BossIntroPanel::RunIntro() {
    const TargetType boss = ServicesHub::Instance().LevelService().ActiveLevel()->BossModeController()->LevelData()->GetBossTargetType();
    titleLabel->text = BossTitles::Get(boss);
    bossImage->sprite = ServicesHub::Instance().AssetServices().Boss().LoadIntroIcon(boss);
    // Has to follow the new sprite, whose size it takes.
    bossImage->SetNativeSize();
    canvasGroup->Owner().SetActive(true);
    canvasGroup->alpha = 0;
    alertSignAnchor->SetLocalScale(0);
    alertTextAnchor->SetLocalScale(0);
    bossImage->GetTransform().SetLocalScale(0);
    backParticleSystem->Play();

    // Joined tweens run together with the one before them. The fade, the signs with the title, and
    // the picture take 0.2 seconds each, then come 2 seconds of rest and 0.2 of fading out, 2.8 in
    // all.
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

}  // namespace Mirovane
