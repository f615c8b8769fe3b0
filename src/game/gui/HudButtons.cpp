/*
 * Drives the buttons of the HUD: two faces for availability, ticket counters, and entrances to the
 * fun fair and the roulette. The entrances fetch their service in OnWake, subscribe in OnEnable,
 * and on a click only request a game state from GameManager. Their notification icons follow what
 * the service reports.
 */
#include "game/gui/HudButtons.h"

#include "engine/animation/Animator.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/fair/FunFairDecorService.h"
#include "game/roulette/RouletteService.h"

namespace Mirovane {

void AvailableButton::SetAvailable(bool value) {
    availableButton->Owner().SetActive(value);
    nonAvailableButton->Owner().SetActive(!value);
    // Only the available face is rebound, and only after it has been activated.
    if (auto* animator = value ? availableButton->GetComponent<Animator>() : nullptr) animator->Rebind();
}

void AvailableButton::SetText(const std::string& value) { availableLabel->text = nonAvailableLabel->text = value; }

void BuyTicketsButton::SetCounter(const std::string& count) {
    for (const Ref<Label>& label : counterLabels) label->text = count;
}

void BuyTicketsButton::SetVisual(bool isActive) {
    activeVisual->SetActive(isActive);
    inactiveVisual->SetActive(!isActive);
}

void FunFairButton::OnWake() { funFairDecorService = &ServicesHub::Instance().FunFairDecor(); }

void FunFairButton::OnEnable() {
    // Read on enabling only, so something new shows up the next time the button is enabled.
    notificationIcon->Owner().SetActive(funFairDecorService->IsNewObjects());
    Listen(button->Click, &FunFairButton::Button_OnClick);
}

void FunFairButton::Button_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::FunFairFreeLook); }

void RouletteButton::OnWake() {
    rouletteService = &ServicesHub::Instance().RouletteService();
    button->Owner().SetActive(rouletteService->IsUnlocked());
    // Sets the icon now, since the event is heard only from OnEnable on.
    RouletteEvents_Refreshed();
}

void RouletteButton::OnEnable() {
    Listen(button->Click, &RouletteButton::Button_OnClick);
    Listen(ServicesHub::Instance().GameEventService().RouletteEvents().Refreshed, &RouletteButton::RouletteEvents_Refreshed);
}

void RouletteButton::RouletteEvents_Refreshed() { notificationIcon->Owner().SetActive(rouletteService->IsRouletteRefreshed()); }

void RouletteButton::Button_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::Roulette); }

}  // namespace Mirovane
