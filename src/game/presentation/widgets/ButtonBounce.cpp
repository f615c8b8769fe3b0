/*
 * Makes sure that one button at most bounces at a time. The resolver asks its providers in order
 * of priority and gives the bounce to the first that can use it.
 */
#include "game/presentation/widgets/ButtonBounce.h"

#include "game/core/data/DataHub.h"
#include "game/core/data/GuiData.h"
#include "game/core/level/LevelService.h"
#include "game/core/services/ServicesHub.h"

namespace Mirovane {

void SingleButtonBounceResolver::Invalidate() {
    bool isTaken = false;
    for (IButtonBounceProvider* provider : bouncePriorities) {
        // Once the bounce is taken, later providers are not even asked. Answers of no, yes, yes
        // give off, on, off.
        const bool bounces = !isTaken && provider->IsBounceAvailable();
        // Losers are told as well, which stops a bounce from an earlier call.
        provider->SetBounceActive(bounces);
        isTaken |= bounces;
    }
}

void GameStartButtonBounceProvider::OnWake() { levelService = &ServicesHub::Instance().LevelService(); }

bool GameStartButtonBounceProvider::IsBounceAvailable() {
    // With an empty list of level types the button never bounces.
    return Owner().IsActiveInHierarchy() &&
           std::find(levelTypes.begin(), levelTypes.end(), levelService->GetLevelInfo().LevelType()) != levelTypes.end();
}

void GameStartButtonBounceProvider::SetBounceActive(bool isActive) {
    Data::DataHub::Instance().Gui()->SetButtonBounceActive(*buttonAnimator, isActive);
}

}  // namespace Mirovane
