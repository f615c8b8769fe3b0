#include "uikit/templates/builder/BuilderCameraController.h"

#include "uikit/GradientBackground.h"
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

void BuilderCameraController::OnEnable() {
    CameraController::OnEnable();
    auto* background = Meta::IPark::Of(*this).ParkCamera().GetComponent<GradientBackground>();
    background->GradientType = GradientType::Vertical;
    background->Gradient = BuilderData::Instance().BuilderBackgroundGradient();
    background->SetDirty();
}

}  // namespace Modules::UiKit::Builder
