/*
 * Requests a reset of the game when the level overrides change, unless the game state is still
 * None and there is no level to restart.
 */
#include "game/ua/UaUpdateLevel.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"

namespace Mirovane {

void UaUpdateLevel::OnEnable() { Listen(ServicesHub::Instance().UaService().Levels().OnUpdated, &UaUpdateLevel::Levels_OnUpdated); }
void UaUpdateLevel::Levels_OnUpdated(ILevels&) {
    GameManager& manager = *GameManager::Instance();
    if (manager.GameState() != GameStateType::None) manager.RequestGameState(GameStateType::Reset);  // a level has started
}

}  // namespace Mirovane
