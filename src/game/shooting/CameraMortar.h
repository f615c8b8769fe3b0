#pragma once
#include "game/shooting/CameraMotionBase.h"

namespace Mirovane {

/// Rides along with a mortar's shell, always on the same side of it.
class CameraMortar final : public CameraMotionBase {
public:
    /// After the closing move.
    static Event<>& Finished();

    void SetTarget(Transform* newTarget) override;
    /// Suspends the following, for an intro.
    void Pause() { isPaused = true; }
    void Resume() { isPaused = false; }
    /// Writes down how far it has left its place beside the shell, for finding new offsets.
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
