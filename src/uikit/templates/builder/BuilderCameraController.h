#pragma once
#include "meta/CameraController.h"

namespace Modules::UiKit::Builder {

/// Flies the camera of the builder's world, and has its sky painted behind it.
class BuilderCameraController final : public Meta::CameraController {
protected:
    void OnEnable() override;

private:
    REFLECT(BuilderCameraController, Meta::CameraController)
};

}  // namespace Modules::UiKit::Builder
