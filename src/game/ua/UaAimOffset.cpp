#include "game/ua/UaAimOffset.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void UaAimOffset::OnEnable() {
    IShootingGallery& shootingGallery = ServicesHub::Instance().UaService().ShootingGallery();
    Listen(shootingGallery.OnUpdated, &UaAimOffset::Refresh);
    if (shootingGallery.GetUaAimOffset() != 0) Refresh(shootingGallery);  // set before this screen was opened
}
void UaAimOffset::Refresh(IShootingGallery& shootingGallery) {
    transformToMove->SetLocalPosition({0, shootingGallery.GetUaAimOffset(), 0});
}

}  // namespace Mirovane
