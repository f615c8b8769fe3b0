/*
 * Answers the park's camera events by moving the camera root, either with a one-second tween or at
 * once; both paths first stop the root's running tween, so the latest request wins.
 */
#include "meta/CameraController.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CameraController::OnEnable() {
    ParkEvents& events = IPark::Of(*this).Events();
    Listen(events.CameraMoveStarted, &CameraController::OnCameraMoveStarted);
    Listen(events.CameraMovedImmediately, &CameraController::OnCameraMovedImmediately);
}

void CameraController::OnCameraMoveStarted(const ParkEvents::CameraMoveStartInfo& startInfo) {
    static constexpr float Duration = 1;
    IPark& park = IPark::Of(*this);
    Transform& root = park.CameraRoot();
    // The root is also the id of the sequence below, which is how an earlier move is found.
    Tweens::Kill(root);
    Tweens::Sequence()
        .SetId(root)
        .Append(Tweens::Move(root, startInfo.target.position, Duration))
        .Join(Tweens::Rotate(root, startInfo.target.rotation, Duration))
        .Then(&park.Events(), &ParkEvents::FinishCameraMove);
}

void CameraController::OnCameraMovedImmediately(const CameraAnchorInfo& anchorInfo) {
    Transform& root = IPark::Of(*this).CameraRoot();
    // Comes before the anchor is applied, or a running tween would overwrite the new pose.
    Tweens::Kill(root);
    anchorInfo.ApplyToTransform(root);
}

}  // namespace Modules::Meta
