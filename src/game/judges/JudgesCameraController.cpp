/*
 * Flies the camera to the judges once JudgeEvents passes control of it, and then gives control
 * back. The event handler computes the goal from the level's anchors, tweens the camera there and
 * starts two timers on this component. The first announces the judges' reactions ahead of the
 * arrival, the second ends the motion.
 */
#include "game/judges/JudgesCameraController.h"

#include <algorithm>

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/camera/Utils.h"
#include "game/judges/JudgeEvents.h"
#include "game/judges/JudgesData.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

/// Part of the row's width that must fit vertically, so that wide windows don't cut off hats and numbers.
static constexpr float HeightShare = 0.9f;

void JudgesCameraController::OnWake() {
    judgesData = Data::DataHub::Instance().Judges();
    gameCamera = GameManager::Instance()->GameCamera();
}

void JudgesCameraController::OnEnable() {
    Listen(JudgeEvents::Instance().CameraControlPassed, &JudgesCameraController::JudgeEvents_OnCameraControlPassed);
}

void JudgesCameraController::OnDestroy() { Tweens::Kill(this); }

CameraAnchorInfo JudgesCameraController::GetJudgesView() const {
    const LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(*ServicesHub::Instance().LevelService().ActiveLevel());
    const auto [center, size] = anchors.GetJudgesBounds();
    CameraAnchorInfo view = CameraAnchorInfo::CreateWithTransform(*anchors.CameraJudgesFace());
    // Above an aspect ratio of about 1.11 the width is enlarged, which makes the visible height
    // 0.9 times the row's width. A row 10 wide counts as 16 at 16:9 (0.9 * 1.78 = 1.6) and stays
    // 10 at 9:16.
    const float width = size.x * std::max(1.0f, HeightShare * gameCamera->Aspect());
    // Only the depth depends on the row; x, y and rotation come from the anchor.
    view.position.z = center.z - Utils::GetDistanceToIncludeBoundsWidth(*gameCamera, width) * anchors.CameraJudgesFace()->Forward().z;
    return view;
}

void JudgesCameraController::JudgeEvents_OnCameraControlPassed(Transform* camera) {
    const auto& [up, front] = judgesData->Camera;
    const auto& [position, rotation] = GetJudgesView();
    Tweens::Kill(camera);
    Tweens::Sequence()
        .SetId(camera)
        .Append(Tweens::Move(camera, {position.x, position.y, camera->Position().z}, up.Time).SetEase(up.Ease))
        .Join(Tweens::Rotate(camera, EulerAngles(rotation), up.Time))
        .Append(Tweens::Move(camera, position, front.Time).SetEase(front.Ease));

    // Uses a timer of its own, so that the result follows even if the camera's movement is interrupted.
    JudgeEvents& events = JudgeEvents::Instance();
    // With the default times of 20 seconds each and 1 second ahead, the reactions start after 39
    // of 40 seconds. A lead of 0.01 or less raises the event at once.
    const float duration = up.Time + front.Time, lead = duration - judgesData->ReactionBeforeCameraMotionEnd;
    if (lead > 0.01f) Tweens::Sequence(this).Wait(lead).Then(&events, &JudgeEvents::JudgesReactionReady);
    else events.JudgesReactionReady();
    Tweens::Sequence(this).Wait(duration).Then([&events, camera] {
        events.FinishCameraMotion(camera);
        events.ReleaseCameraControl(camera);
    });
}

}  // namespace Mirovane
