#pragma once
#include "game/shooting/CameraMotionBase.h"

namespace Mirovane {

/// Stays next to the cannon, watches the shot fly away, and catches up with it at the end.
class CameraStayCannon final : public CameraMotionBase {
protected:
    void OnUpdate() override;
    void OnFinish() override;

private:
    bool hasBegun = false;
    REFLECT(CameraStayCannon, CameraMotionBase)
};

}  // namespace Mirovane
