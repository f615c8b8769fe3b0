#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// Flies the camera of a park to an anchor, or puts it there at once.
class CameraController : public Component {
protected:
    void OnEnable() override;

private:
    void OnCameraMoveStarted(const ParkEvents::CameraMoveStartInfo& startInfo);
    void OnCameraMovedImmediately(const CameraAnchorInfo& anchorInfo);

    REFLECT(CameraController, Component)
};

}  // namespace Modules::Meta
