#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairUnlockPanel.h"
#include "game/gui/ScreenService.h"
#include "game/result/HammersProgress.h"

namespace Mirovane {

/// The user interface over the fun fair: exit buttons, the choice of a new item, and the next goal.
class FunFairScreen final : public ScreenBase {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void FunFairEvents_OnContinueButtonRequested();
    void FunFairEvents_OnCloseButtonRequested();
    void FunFairEvents_OnItemUnlockPanelRequested(const std::string& itemId);
    void ShowHammers();

    Ref<CanvasGroup> continueButtonCanvasGroup;
    Ref<Button> continueButton, closeButton;
    Ref<FunFairUnlockPanel> unlockPanel;
    Ref<HammersProgress> hammersProgress;
    IGameEventService* gameEventService = nullptr;

    REFLECT(FunFairScreen, ScreenBase, continueButtonCanvasGroup, continueButton, closeButton, unlockPanel, hammersProgress)
};

}  // namespace Mirovane
