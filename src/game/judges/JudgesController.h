#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The judges' part of a level: between the last shot and the result they give their verdict.
///
/// It hands over the camera, starts their reactions as the camera approaches, and continues once all have been seen.
class JudgesController final : public Component {
public:
    static constexpr float SecondsToLookAt = 4;  // after the camera has arrived

    void Clean();
    /// Calls back when they have finished.
    void Initialize(Camera* mainCamera, Delegate<void()> onFinish);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void JudgeEvents_OnJudgesReactionReady();
    void JudgeEvents_OnCameraMotionFinished(Transform*);

    Delegate<void()> onFinish;
    REFLECT(JudgesController, Component)
};

}  // namespace Mirovane
