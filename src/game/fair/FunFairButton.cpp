/*
 * Requests the fair's free-look state on a click. The dot is read once per enabling, so a later
 * change shows only when the button is enabled again.
 */
#include "game/fair/FunFairButton.h"

#include "game/GameManager.h"
#include "game/fair/FunFairDecorService.h"

namespace Mirovane {

void FunFairButton::OnWake() { funFairDecorService = &ServicesHub::Instance().FunFairDecor(); }

void FunFairButton::OnEnable() {
    notificationIcon->Owner().SetActive(funFairDecorService->IsNewObjects());
    Listen(button->Click, &FunFairButton::Button_OnClick);
}

void FunFairButton::Button_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::FunFairFreeLook); }

}  // namespace Mirovane
