#include "game/ua/UaAimOffset.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void UaAimOffset::OnEnable() { Listen(ServicesHub::Instance().UaService().ShootingGallery().OnUpdated, &UaAimOffset::Refresh); }
void UaAimOffset::Refresh(IShootingGallery& shootingGallery) {
    transformToMove->SetLocalPosition({0, shootingGallery.GetUaAimOffset(), 0});
}

}  // namespace Mirovane
