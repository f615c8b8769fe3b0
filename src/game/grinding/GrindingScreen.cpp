/*
 * Switches the grinding interface between a menu and a progress bar. Waking sets up the menu for
 * the level type, the first touch fades it out and the bar in, and the end of grinding fades out
 * the bar and the stick. The menu sequence and the bar's fade share this screen as their tween id,
 * so stopping one stops the other too.
 */
#include "game/grinding/GrindingScreen.h"

#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/ads/ICountryRestrictionsService.h"
#include "game/base/LevelEvents.h"
#include "game/base/LevelTypeExtension.h"
#include "game/boss/BossModeController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void GrindingScreen::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    levelService = &ServicesHub::Instance().LevelService();
    bossIntroPanel->SetActive(true);
    // Needed even if the menu is hidden again below: it also sets the bar's alpha to 0, from which
    // ShowProgressBar fades it in.
    ShowMenu();
    if (!WasExtraTryUsed()) return;
    // For an extra try against a boss, grinding starts immediately.
    HideMenu();
    ShowProgressBar();
}

void GrindingScreen::OnEnable() {
    GrindEvents& grind = gameEventService->GrindEvents();
    Listen(grind.GrindFinished, &GrindingScreen::GrindEvents_OnGrindFinished);
    Listen(grind.TouchBegan, &GrindingScreen::GrindEvents_OnTouchBegan);
}

void GrindingScreen::OnDestroy() { Tweens::Kill(this); }

void GrindingScreen::ShowMenu() {
    tapToPlayPanel->alpha = 1;
    const bool isFirstLevel = ServicesHub::Instance().PlayerDataService().CurrentLevel() == 1;
    for (CanvasGroup* panel : menuPanels) {
        panel->alpha = 1;
        // On level 1 these panels stay inactive; from level 2 they are shown.
        panel->Owner().SetActive(!isFirstLevel);
    }
    const LevelType levelType = levelService->ActiveLevel()->LevelInfo().LevelType();
    bonusPanel->alpha = 1;
    bonusPanel->Owner().SetActive(LevelTypeExtension::IsBonus(levelType));
    bossPanel->alpha = 1;
    bossPanel->Owner().SetActive(levelType == LevelType::Boss && !WasExtraTryUsed());
    const bool canShowVideo = levelType != LevelType::Boss && !LevelTypeExtension::IsBonus(levelType);
    ServicesHub::Instance().CountryRestrictions().ApplyInGameVideoRestrictions(Owner(), canShowVideo);
    SetProgressBarVisible(false, false);
}

void GrindingScreen::HideMenu() {
    for (CanvasGroup* panel : {tapToPlayPanel.Get(), bonusPanel.Get(), bossPanel.Get()}) panel->Owner().SetActive(false);
    for (CanvasGroup* panel : menuPanels) panel->Owner().SetActive(false);
    ServicesHub::Instance().CountryRestrictions().ApplyInGameVideoRestrictions(Owner(), false);
}

TweenSequence GrindingScreen::HideMenu(float duration) {
    auto sequence = Tweens::Sequence(this);
    // The first fade is appended and the others join it, so they run side by side and the whole
    // menu takes one duration, not one per panel.
    sequence.Append(Tweens::Fade(tapToPlayPanel, 0, duration));
    const auto fade = [&](CanvasGroup* panel) {
        if (panel->Owner().IsActive()) sequence.Join(Tweens::Fade(panel, 0, duration));
    };
    for (CanvasGroup* panel : menuPanels) fade(panel);
    fade(bonusPanel);
    fade(bossPanel);
    // Has to come before any step the caller adds. ShowProgressBar, for example, kills the tweens
    // with this id, including this sequence.
    sequence.Then([this] { HideMenu(); });
    return sequence;
}

void GrindingScreen::SetProgressBarVisible(bool isActive, bool isAnimated) {
    // Stops an earlier fade of the bar, which would otherwise go on changing the alpha set here.
    Tweens::Kill(this);
    const float alpha = isActive ? 1.0f : 0.0f;
    if (isAnimated) Tweens::Fade(progressBarCanvasGroup, alpha, FadeDuration).SetId(this);
    else progressBarCanvasGroup->alpha = alpha;
}

bool GrindingScreen::WasExtraTryUsed() const {
    const BossModeController* boss = levelService->ActiveLevel()->BossModeController();
    return boss && boss->WasExtraTryUsed();
}

void GrindingScreen::GrindEvents_OnTouchBegan() {
    // Only the first touch starts the game; all others control the grinder.
    gameEventService->GrindEvents().TouchBegan.Remove(this, &GrindingScreen::GrindEvents_OnTouchBegan);
    HideMenu(FadeDuration).Then(this, &GrindingScreen::ShowProgressBar);
}

void GrindingScreen::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    const BossModeController* boss = levelService->ActiveLevel()->BossModeController();
    // With three grindables, the bar stays after the first and second (1 and 2 differ from 3) and
    // fades after the third. Once the extra try was used, or without a boss, it fades after any
    // object.
    const bool hasNextObject = boss && boss->GetFinishedGrindablesCount() != boss->GetGrindablesCount() && !boss->WasExtraTryUsed();
    if (hasNextObject) return;
    SetProgressBarVisible(false, true);
    Tweens::Fade(stick, 0, FadeDuration);
}

}  // namespace Mirovane
