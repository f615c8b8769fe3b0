#pragma once
#include "meta/CameraController.h"

namespace Modules::UiKit::Builder {

/// Moves the builder's camera, and draws its sky.
class BuilderCameraController final : public Meta::CameraController {
protected:
    void OnEnable() override;

private:
    REFLECT(BuilderCameraController, Meta::CameraController)
};

}  // namespace Modules::UiKit::Builder
