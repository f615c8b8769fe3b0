#include "game/standins/PassingScreen.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/levels/LevelExitService.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

void PassingScreen::OnStart() {
    ServicesHub& hub = ServicesHub::Instance();
    if (ScreenType() == Mirovane::ScreenType::PowerMeter) return hub.LevelExitService().RunAfterPowerMeter();
    hub.ShopService().ResetNewItems();
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

}  // namespace Mirovane
