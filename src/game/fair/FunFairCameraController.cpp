/*
 * Puts a vertical gradient behind the fair by adding a component to the park camera's object.
 * Disabling destroys that component again, so repeated enabling doesn't pile up backgrounds on the
 * camera.
 */
#include "game/fair/FunFairCameraController.h"

#include "game/DataHub.h"
#include "game/camera/CameraData.h"

namespace Mirovane {

using namespace Modules::UiKit;

void FunFairCameraController::OnEnable() {
    CameraController::OnEnable();
    gradientBackground = Modules::Meta::IPark::Of(*this).ParkCamera().Owner().AddComponent<GradientBackground>();
    gradientBackground->GradientType = GradientType::Vertical;
    gradientBackground->Gradient = Data::DataHub::Instance().Camera()->FunFairBackgroundGradient();
    gradientBackground->SetDirty();
}

void FunFairCameraController::OnDisable() { Engine::Destroy(gradientBackground); }

}  // namespace Mirovane
