/*
 * Declares the screen that leads from the menu to the progress bar. Its handlers run on grinding
 * events and reach the panels through two helpers, one for the menu and one for the bar, each with
 * an instant and an animated form.
 */
#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/gui/ScreenService.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// The user interface while grinding: first the menu, then, once the finger is down, the progress bar.
class GrindingScreen final : public ScreenBase {
public:
    static constexpr float FadeDuration = 0.2f;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShowMenu();
    void HideMenu();
    // Deactivates the panels after the fade. Steps chained to the returned sequence run after
    // that.
    TweenSequence HideMenu(float duration);
    void ShowProgressBar() { SetProgressBarVisible(true, true); }
    void SetProgressBarVisible(bool isActive, bool isAnimated);
    bool WasExtraTryUsed() const;

    void GrindEvents_OnTouchBegan();
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&);

    Ref<CanvasGroup> progressBarCanvasGroup;
    Ref<SceneObject> bossIntroPanel;
    Ref<CanvasGroup> tapToPlayPanel;
    // Shown and hidden together, whatever the level type; the bonus and boss panels have their own
    // conditions.
    std::vector<Ref<CanvasGroup>> menuPanels;
    Ref<CanvasGroup> bonusPanel, bossPanel, stick;
    IGameEventService* gameEventService = nullptr;
    ILevelService* levelService = nullptr;

    REFLECT(GrindingScreen, ScreenBase, progressBarCanvasGroup, bossIntroPanel, tapToPlayPanel, menuPanels, bonusPanel, bossPanel, stick)
};

}  // namespace Mirovane
