#include "game/standins/PassingScreen.h"

#include "game/core/GameManager.h"
#include "game/core/services/ServicesHub.h"
#include "game/meta/LevelExitService.h"
#include "game/meta/ShopService.h"

namespace Mirovane {

void PassingScreen::OnStart() {
    ServicesHub& hub = ServicesHub::Instance();
    if (ScreenType() == Mirovane::ScreenType::Chests) return hub.LevelExitService().RunAfterChests();
    hub.ShopService().ResetNewItems();
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

}  // namespace Mirovane
