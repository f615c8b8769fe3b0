#pragma once
#include "meta/CameraScrollController.h"
#include "meta/ScrollZone.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Drags along the camera's own directions. What a finger does while it is switched off is none of its business.
class BuilderCameraScrollController final : public Meta::CameraScrollController {
protected:
    void OnWake() override { park = &Meta::IPark::Of(*this); }
    void OnEnable() override;
    Vector3 WorldMove(const Vector2& viewportMove) const override;

private:
    REFLECT(BuilderCameraScrollController, Meta::CameraScrollController)
};

}  // namespace Modules::UiKit::Builder
