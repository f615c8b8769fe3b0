/*
 * Copies the cannon's power to an arrow and a fill image on each update.
 */
#include "game/presentation/widgets/CannonPowerBar.h"

#include "game/core/level/LevelService.h"
#include "game/core/services/ServicesHub.h"
#include "game/gameplay/ShootingGalleryController.h"

namespace Mirovane {

void CannonPowerBar::OnWake() { levelService = &ServicesHub::Instance().LevelService(); }

void CannonPowerBar::OnUpdate() {
    const LevelController* level = levelService->ActiveLevel();
    // The level, its gallery or the power can be missing; the bar then keeps its last position.
    const auto* cannonPower = level && level->ShootingGalleryController() ? level->ShootingGalleryController()->CannonPower() : nullptr;
    if (!cannonPower) return;
    const float power = cannonPower->Power();
    // Only the height changes: at a power of 0.25 both the arrow's y anchor and the fill are 0.25.
    const Vector2 anchor{arrowRoot->AnchorMin().x, power};
    arrowRoot->SetAnchors(anchor, anchor);
    fillImage->fillAmount = power;
}

}  // namespace Mirovane
