/*
 * Offers the start button for bouncing if its object is active and the current level's type is
 * listed, and switches the animator's controller through the shared GuiData.
 */
#include "game/gui/GameStartButtonBounceProvider.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/gui/GuiData.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void GameStartButtonBounceProvider::OnWake() { levelService = &ServicesHub::Instance().LevelService(); }

bool GameStartButtonBounceProvider::IsBounceAvailable() {
    // With an empty levelTypes it never bounces.
    return Owner().IsActiveInHierarchy() &&
           std::find(levelTypes.begin(), levelTypes.end(), levelService->GetLevelInfo().LevelType()) != levelTypes.end();
}

void GameStartButtonBounceProvider::SetBounceActive(bool isActive) {
    Data::DataHub::Instance().Gui()->SetButtonBounceActive(*buttonAnimator, isActive);
}

}  // namespace Mirovane
