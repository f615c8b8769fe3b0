#pragma once
#include "engine/render/Camera.h"
#include "game/base/CameraAnchorInfo.h"

namespace Mirovane::Data {
class JudgesData;
}

namespace Mirovane {

/// Moves the camera to the judges: first up and around to their side, then along the gallery until their row
/// fills the screen horizontally.
class JudgesCameraController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void JudgeEvents_OnCameraControlPassed(Transform* camera);
    CameraAnchorInfo GetJudgesView() const;

    Data::JudgesData* judgesData = nullptr;
    Ref<Camera> gameCamera;

    REFLECT(JudgesCameraController, Component)
};

}  // namespace Mirovane
