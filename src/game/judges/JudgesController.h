#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The judges' part of a level: between the last shot and the result they say what they think of it.
///
/// It asks for the camera, lets them react as the camera comes near, and goes on when all have been seen.
class JudgesController final : public Component {
public:
    static constexpr float SecondsToLookAt = 4;  // from the camera's arrival

    void Clean();
    /// Calls back when they are done.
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
