#pragma once
#include "meta/CameraController.h"
#include "uikit/GradientBackground.h"

namespace Mirovane {

/// Leads the camera over the fun fair, with the sky behind it.
class FunFairCameraController final : public Modules::Meta::CameraController {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Engine::Ref<Modules::UiKit::GradientBackground> gradientBackground;
    REFLECT(FunFairCameraController, Modules::Meta::CameraController)
};

}  // namespace Mirovane
