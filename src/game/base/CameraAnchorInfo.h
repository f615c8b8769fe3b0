#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A camera's pose in the world.
struct CameraAnchorInfo {
    Vector3 position;
    Quaternion rotation;

    static CameraAnchorInfo CreateWithTransform(const Transform& transform) { return {transform.Position(), transform.Rotation()}; }
    void ApplyToTransform(Transform& transform) const {
        transform.SetPosition(position);
        transform.SetRotation(rotation);
    }
    REFLECT_RECORD(CameraAnchorInfo, position, rotation)
};

}  // namespace Mirovane
