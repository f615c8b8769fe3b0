/*
 * Calls the shop's ResetNewItems as the screen starts, then requests the Grinding state without
 * waiting for input.
 */
#include "game/standins/PassingScreen.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

void PassingScreen::OnStart() {
    ServicesHub::Instance().ShopService().ResetNewItems();
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

}  // namespace Mirovane
