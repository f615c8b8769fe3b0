/*
 * Connects the fair's buttons, hammer bar and unlock panel with its events. Clicks go out as
 * events, and requests coming in decide which button is visible; the handlers hide one before
 * showing the other. The close button also tells ShowHammers whether a full bar may be shown.
 */
#include "game/fair/FunFairScreen.h"

#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairUnlockService.h"

namespace Mirovane {

void FunFairScreen::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    continueButton->Owner().SetActive(false);
    closeButton->Owner().SetActive(false);
    unlockPanel->Hide(false);
    // Comes last, as it reads the close button's state, which has just been set.
    ShowHammers();
}

void FunFairScreen::OnEnable() {
    FunFairEvents& events = gameEventService->FunFairEvents();
    Listen(continueButton->Click, this, [this] { gameEventService->FunFairEvents().ClickContinue(); });
    Listen(closeButton->Click, this, [this] { gameEventService->FunFairEvents().ClickClose(); });
    Listen(events.ContinueButtonRequested, &FunFairScreen::FunFairEvents_OnContinueButtonRequested);
    Listen(events.CloseButtonRequested, &FunFairScreen::FunFairEvents_OnCloseButtonRequested);
    Listen(events.ItemUnlockPanelRequested, &FunFairScreen::FunFairEvents_OnItemUnlockPanelRequested);
    // An unlock can change both the hammers and the next price.
    Listen(events.ItemUnlocked, this, [this](const FunFairEvents::ItemUnlockInfo&) { ShowHammers(); });
    Listen(unlockPanel->Finished, this, [](FunFairUnlockPanel* panel) { panel->Hide(true); });
}

void FunFairScreen::OnDestroy() {
    // A fade that is still running would otherwise outlive the screen. The group itself may
    // already be gone.
    if (continueButtonCanvasGroup) Tweens::Kill(continueButtonCanvasGroup);
}

/// Shows hammers and the price of the next item, if there is one. Items are only built after a level, so a full
/// bar would be misleading during free look.
void FunFairScreen::ShowHammers() {
    ServicesHub& hub = ServicesHub::Instance();
    const int price = hub.FunFairUnlockService().GetNextUnlockHammersPrice(), hammers = hub.CurrencyService().GetHammers();
    // A price of -1 means that there is no next item. At a price of 10, 7 hammers are always
    // shown, but 12 only while the close button is hidden.
    const bool isShown = price != -1 && (hammers < price || !closeButton->Owner().IsActive());
    hammersProgress->Owner().SetActive(isShown);
    if (isShown) hammersProgress->Initialize(hammers, price);
}

void FunFairScreen::FunFairEvents_OnContinueButtonRequested() {
    closeButton->Owner().SetActive(false);
    continueButton->Owner().SetActive(true);
    // An earlier fade may have left this at 1, and the new one has to start from invisible.
    continueButtonCanvasGroup->alpha = 0;
    Tweens::Fade(continueButtonCanvasGroup, 1, 0.3f);
}

void FunFairScreen::FunFairEvents_OnCloseButtonRequested() {
    // Stops a fade that may still be running on the button hidden next.
    Tweens::Kill(continueButtonCanvasGroup);
    continueButton->Owner().SetActive(false);
    closeButton->Owner().SetActive(true);
    // Needs the close button to be active already: this is where a full bar disappears.
    ShowHammers();
}

void FunFairScreen::FunFairEvents_OnItemUnlockPanelRequested(const std::string& itemId) {
    unlockPanel->Show();
    unlockPanel->SetItemId(itemId);
}

}  // namespace Mirovane
