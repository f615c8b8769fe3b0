#pragma once
#include "meta/CameraScrollController.h"
#include "meta/ScrollZone.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using BuilderScrollZone = Meta::ScrollZone;

/// Scrolls along the camera's own axes. Ignores touches that started while it was disabled.
class BuilderCameraScrollController final : public Meta::CameraScrollController {
protected:
    void OnWake() override { park = &Meta::IPark::Of(*this); }
    void OnEnable() override;
    Vector3 WorldMove(const Vector2& viewportMove) const override;

private:
    REFLECT(BuilderCameraScrollController, Meta::CameraScrollController)
};

}  // namespace Modules::UiKit::Builder
