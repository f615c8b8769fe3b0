#pragma once
#include "game/shooting/CameraMotionBase.h"

namespace Mirovane {

/// Follows a mortar's shot, always from the same side.
class CameraMortar final : public CameraMotionBase {
public:
    /// Raised after the closing move.
    static Event<>& Finished();

    void SetTarget(Transform* newTarget) override;
    /// Stops following, for an intro.
    void Pause() { isPaused = true; }
    void Resume() { isPaused = false; }
    /// For editing: logs how far the camera has moved from its initial pose relative to the shot.
    void LogOffsets() const;

protected:
    void OnUpdate() override;
    void OnFinish() override;
    void OnClosed() override;

private:
    bool hasBegun = false;
    bool isPaused = false;
    Vector3 lastTargetPosition, startPosition, startTargetPosition;
    Quaternion startRotation;

    REFLECT(CameraMortar, CameraMotionBase)
};

}  // namespace Mirovane
