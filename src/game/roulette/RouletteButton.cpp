/*
 * Keeps the wheel's button and its notification icon in step with the roulette service, and
 * requests the roulette state on a click. Whether the button is shown is decided once on waking;
 * the icon follows the Refreshed event. Returning from the minimised state also asks the service
 * to refresh.
 */
#include "game/roulette/RouletteButton.h"

#include "engine/base/Program.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/roulette/RouletteService.h"

namespace Mirovane {

void RouletteButton::OnWake() {
    rouletteService = &ServicesHub::Instance().RouletteService();
    button->Owner().SetActive(rouletteService->IsUnlocked());
    // Called directly to set the icon's first state, without waiting for an event.
    RouletteEvents_Refreshed();
}

void RouletteButton::OnEnable() {
    Listen(button->Click, &RouletteButton::Button_OnClick);
    Listen(ServicesHub::Instance().GameEventService().RouletteEvents().Refreshed, &RouletteButton::RouletteEvents_Refreshed);
    Listen(Program::MinimisedChanged(), this, [this](bool isMinimised) {
        if (!isMinimised) rouletteService->TryRefresh();  // a reminder of the free spin may have brought the player back
    });
}

void RouletteButton::RouletteEvents_Refreshed() { notificationIcon->Owner().SetActive(rouletteService->IsRouletteRefreshed()); }
void RouletteButton::Button_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::Roulette); }

}  // namespace Mirovane
