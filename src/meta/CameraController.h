#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// Moves a park's camera to an anchor, smoothly or immediately.
class CameraController : public Component {
protected:
    void OnEnable() override;

private:
    void OnCameraMoveStarted(const ParkEvents::CameraMoveStartInfo& startInfo);
    void OnCameraMovedImmediately(const CameraAnchorInfo& anchorInfo);

    REFLECT(CameraController, Component)
};

}  // namespace Modules::Meta
