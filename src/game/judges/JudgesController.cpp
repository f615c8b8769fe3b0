/*
 * Runs the judges' scene as a chain of events: Initialize hands over the camera, the reaction
 * event passes on the scores, and the end of the camera's motion starts a last wait before the
 * callback. Destroying the component kills that wait, and then the callback doesn't come.
 */
#include "game/judges/JudgesController.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/judges/JudgeEvents.h"
#include "game/judges/JudgesReactionController.h"
#include "game/result/ResultService.h"

namespace Mirovane {

void JudgesController::OnWake() { Owner().AddComponent<JudgesReactionController>(); }

void JudgesController::OnEnable() {
    Listen(JudgeEvents::Instance().OnJudgesReactionReady, &JudgesController::JudgeEvents_OnJudgesReactionReady);
    Listen(JudgeEvents::Instance().CameraMotionFinished, &JudgesController::JudgeEvents_OnCameraMotionFinished);
}

void JudgesController::OnDestroy() { Tweens::Kill(this); }

void JudgesController::Clean() { JudgeEvents::Instance().Restart(); }

void JudgesController::Initialize(Camera* mainCamera, Delegate<void()> finish) {
    // Stored before the handover, because the handover starts the chain that ends in this call.
    onFinish = std::move(finish);
    JudgeEvents::Instance().PassCameraControl(CameraExtension::GetOrAddShakesContainer(*mainCamera)->ShakesRoot());
}

void JudgesController::JudgeEvents_OnJudgesReactionReady() {
    IResultService& result = ServicesHub::Instance().ResultService();
    // The scores are read only now, so the result must be ready when the reactions start. The
    // first argument decides how many judges react, the second what they show.
    JudgeEvents::Instance().StartJudgesReaction(result.OriginalScore(), result.JudgesScores());
}

// The tween's target is this component, not the camera, so that the result appears even if other code kills the
// camera's tweens.
void JudgesController::JudgeEvents_OnCameraMotionFinished(Transform*) {
    Tweens::Sequence(this).Wait(SecondsToLookAt).Then([this] { onFinish(); });
}

}  // namespace Mirovane
