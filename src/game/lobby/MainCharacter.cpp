/*
 * Activates the model that the A/B test data selects and deactivates the others.
 */
#include "game/lobby/MainCharacter.h"

namespace Mirovane::Lobby {

void MainCharacter::OnWake() {
    const MainCharacterType chosen = GetAbTestData().mainCharacterType;
    for (const auto& [type, model] : characters) model->SetActive(type == chosen);
}

}  // namespace Mirovane::Lobby
