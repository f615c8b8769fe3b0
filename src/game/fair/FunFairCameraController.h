#pragma once
#include "meta/CameraController.h"
#include "uikit/GradientBackground.h"

namespace Mirovane {

/// Moves the camera over the fun fair, and shows its sky.
class FunFairCameraController final : public Modules::Meta::CameraController {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Engine::Ref<Modules::UiKit::GradientBackground> gradientBackground;
    REFLECT(FunFairCameraController, Modules::Meta::CameraController)
};

}  // namespace Mirovane
