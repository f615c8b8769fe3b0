#include "game/shooting/CannonPowerBar.h"

#include "game/ServicesHub.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Mirovane {

void CannonPowerBar::OnWake() { levelService = &ServicesHub::Instance().LevelService(); }

// Late, so that a tap stops the arrow where the player has seen it.
void CannonPowerBar::OnLateUpdate() {
    const LevelController* level = levelService->ActiveLevel();
    const auto* cannonPower = level && level->ShootingGalleryController() ? level->ShootingGalleryController()->CannonPower() : nullptr;
    if (!cannonPower) return;
    const float power = cannonPower->Power();
    const Vector2 anchor{arrowRoot->AnchorMin().x, power};
    arrowRoot->SetAnchors(anchor, anchor);
    fillImage->fillAmount = power;
}

}  // namespace Mirovane
