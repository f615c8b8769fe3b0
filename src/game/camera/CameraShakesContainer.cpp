/*
 * Creates the shakes root on waking and permits a shake only if both the UA camera setting and the
 * base class agree.
 */
#include "game/camera/CameraShakesContainer.h"

#include "game/ServicesHub.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

void CameraShakesContainer::OnWake() {
    uaService = &ServicesHub::Instance().UaService();
    CreateShakesRoot(nullptr);
}

bool CameraShakesContainer::CanShake() const { return uaService->Camera().IsShakeEnabled() && CameraShakes::CanShake(); }

}  // namespace Mirovane
