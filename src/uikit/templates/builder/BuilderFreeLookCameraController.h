/*
 * Makes free look scroll with the builder's own controller, by overriding the step in which the
 * base class adds one. The new component goes on the same object as this one.
 */
#pragma once
#include "meta/FreeLookCameraController.h"
#include "meta/FreeLookTarget.h"
#include "uikit/templates/builder/BuilderCameraScrollController.h"

namespace Modules::UiKit::Builder {

using BuilderFreeLookTarget = Meta::FreeLookTarget;

class BuilderFreeLookCameraController final : public Meta::FreeLookCameraController {
protected:
    Meta::CameraScrollController* AddScrollController() override { return Owner().AddComponent<BuilderCameraScrollController>(false); }

private:
    REFLECT(BuilderFreeLookCameraController, Meta::FreeLookCameraController)
};

}  // namespace Modules::UiKit::Builder
