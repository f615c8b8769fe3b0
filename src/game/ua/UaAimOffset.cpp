/*
 * Moves the aiming mark to the overridden height when enabled, if that isn't 0, and again on each
 * shooting gallery update.
 */
#include "game/ua/UaAimOffset.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void UaAimOffset::OnEnable() {
    IShootingGallery& shootingGallery = ServicesHub::Instance().UaService().ShootingGallery();
    Listen(shootingGallery.OnUpdated, &UaAimOffset::ShootingGallery_OnUpdated);
    if (shootingGallery.GetUaAimOffset() != 0) Refresh();  // set before this screen was opened
}
void UaAimOffset::Refresh() {
    // Replaces the whole local position, so x and z become 0 too.
    transformToMove->SetLocalPosition({0, ServicesHub::Instance().UaService().ShootingGallery().GetUaAimOffset(), 0});
}

}  // namespace Mirovane
