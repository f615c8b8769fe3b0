/*
 * Adds to the base class's enabling step by giving the park camera's background a vertical
 * gradient from BuilderData.
 */
#include "uikit/templates/builder/BuilderCameraController.h"

#include "framework/extensions/SceneObjectExtension.h"
#include "uikit/GradientBackground.h"
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

void BuilderCameraController::OnEnable() {
    CameraController::OnEnable();
    Ref<GradientBackground> background;
    General::SceneObjectExtension::GetRequiredComponent(Meta::IPark::Of(*this).ParkCamera().Owner(), background);
    background->GradientType = GradientType::Vertical;
    background->Gradient = BuilderData::Instance().BuilderBackgroundGradient();
    // Comes last, once both the type and the gradient have been assigned, so the background is
    // marked as changed with its final values.
    background->SetDirty();
}

}  // namespace Modules::UiKit::Builder
