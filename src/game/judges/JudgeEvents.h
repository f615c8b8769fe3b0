#pragma once
#include "game/base/GameEvent.h"

namespace Mirovane {

/// Events between the level, the judges and their camera before the result.
class JudgeEvents final : public Object {
public:
    static JudgeEvents& Instance();

    GAME_EVENT1(CameraControlPassed, PassCameraControl, Transform*, camera)
    GAME_EVENT2(JudgesReactionStarted, StartJudgesReaction, int, shotScore, const std::vector<int>&, judgesScores)
    GAME_EVENT(OnJudgesReactionReady, JudgesReactionReady)
    GAME_EVENT1(CameraMotionFinished, FinishCameraMotion, Transform*, camera)
    GAME_EVENT1(CameraControlReleased, ReleaseCameraControl, Transform*, camera)
    GAME_EVENT(OnRestart, Restart)
};

}  // namespace Mirovane
