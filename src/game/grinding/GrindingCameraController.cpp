/*
 * Moves the root of the camera's shakes between the level's anchors as grinding events arrive: the
 * idle and cutting poses at the grinder, then the demo pose, then the cannon. Starting the demo
 * move clears isAtGrinder, which blocks further moves to the grinder until another object is
 * created. Shaking runs separately from this: slice events set a flag, and the late update turns
 * it into one endless shake, which it also ends.
 */
#include "game/grinding/GrindingCameraController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/camera/CameraData.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

void GrindingCameraController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    levelService = &hub.LevelService();
    uaService = &hub.UaService();
    gameEventService = &hub.GameEventService();
    shakes = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera());
    cameraTransform = shakes->ShakesRoot();
    // Immediately, so that the last level's camera position isn't visible.
    cameraTransform->SetParent(nullptr);
    // A move that is still running would overwrite the pose set below.
    Tweens::Kill(cameraTransform);
    GetGrinderPose(*Anchors().CameraGrinderIdle()).ApplyToTransform(*cameraTransform);
}

void GrindingCameraController::OnEnable() {
    GrindEvents& events = gameEventService->GrindEvents();
    Listen(events.GrindableCreated, &GrindingCameraController::GrindEvents_OnGrindableCreated);
    Listen(events.GrindableMovedToGrinder, &GrindingCameraController::GrindEvents_OnGrindableMovedToGrinder);
    Listen(events.GrindSliceMade, &GrindingCameraController::GrindEvents_OnGrindSliceMade);
    Listen(events.GrindableMovingToDemo, &GrindingCameraController::GrindEvents_OnGrindableMovingToDemo);
    Listen(events.GrindableMovingToCannonBegan, &GrindingCameraController::GrindEvents_OnGrindableMovingToCannonBegan);
}

// The shake has no end of its own, so it must be ended here if the component goes away during
// cutting.
void GrindingCameraController::OnDestroy() { EndSliceShake(); }

const LevelAnchors& GrindingCameraController::Anchors() const {
    return *LevelControllerExtension::GetAnchors(*levelService->ActiveLevel());
}

// ---- movement

CameraAnchorInfo GrindingCameraController::GetGrinderPose(const Transform& anchor) const {
    CameraAnchorInfo pose = CameraAnchorInfo::CreateWithTransform(anchor);
    Vector3 move;
    Quaternion turn;
    // The move is added as it is, not turned by the anchor, whereas the turn is multiplied from
    // the right and so applies about the anchor's own axes.
    if (uaService->Camera().TryGetGrinderCameraMoveOffset(move)) pose.position += move;
    if (uaService->Camera().TryGetGrinderCameraRotateOffset(turn)) pose.rotation = pose.rotation * turn;
    return pose;
}

TweenSequence GrindingCameraController::MoveTo(const CameraAnchorInfo& pose, float duration, const Ease& ease) {
    // Finds the former move by the id that the sequence gets below. Without this, two moves would
    // set the same transform at once.
    Tweens::Kill(cameraTransform);
    return Tweens::Sequence()
        .SetId(cameraTransform)
        .Append(Tweens::Move(cameraTransform, pose.position, duration).SetEase(ease))
        .Join(Tweens::Rotate(cameraTransform, EulerAngles(pose.rotation), duration).SetEase(ease));
}

void GrindingCameraController::GrindEvents_OnGrindableCreated() {
    isAtGrinder = true;
    MoveTo(GetGrinderPose(*Anchors().CameraGrinderIdle()), 1, {});
}

void GrindingCameraController::GrindEvents_OnGrindableMovedToGrinder(bool isNearGrinder, float duration) {
    if (!isAtGrinder) return;
    constexpr float MinDuration = 0.2f;  // a boss's object leaves immediately, but the camera must not jump
    const LevelAnchors& anchors = Anchors();
    const GrindableRoot* grindable = levelService->ActiveLevel()->GrindingController()->ActiveGrindable();
    // Without an active object, the cutting anchor is chosen, as for one that tilts by itself. The
    // choice matters only near the grinder.
    const Transform* cut = grindable && grindable->IsSteered() ? anchors.CameraGrinderSteer() : anchors.CameraGrinderCut();
    MoveTo(GetGrinderPose(isNearGrinder ? *cut : *anchors.CameraGrinderIdle()), std::max(duration, MinDuration), {});
}

void GrindingCameraController::GrindEvents_OnGrindableMovingToDemo(float duration, const Ease& ease) {
    // From here on, late reports from the grinder are ignored. The demo and cannon poses are taken
    // straight from their anchors, without the recording offsets.
    isAtGrinder = false;
    MoveTo(CameraAnchorInfo::CreateWithTransform(*Anchors().CameraDemo()), duration, ease);
}

// The first approach consists of two moves of the full duration with a wait between them: for a
// duration of 1 it takes 1 + 0.5 + 1 = 2.5 s. Later objects of a boss take the direct way, in 1 s.
void GrindingCameraController::GrindEvents_OnGrindableMovingToCannonBegan(float duration, const Ease& ease) {
    // The callback below captures this pose and the ease by value, since it runs after this method
    // has returned.
    const auto cannon = CameraAnchorInfo::CreateWithTransform(*Anchors().CameraBeforeShot());
    if (WasGrindableLaunched()) {
        MoveTo(cannon, duration, ease);
        return;
    }
    // The first time it passes the cannon's side, to show the loading.
    MoveTo(CameraAnchorInfo::CreateWithTransform(*Anchors().CameraBeforeShotSide()), duration, ease)
        .Wait(0.5f)
        .Then(this, [this, cannon, duration, ease] { MoveTo(cannon, duration, ease); });
}

// Compares what is left with the full list of the boss: with 3 objects listed and 2 not launched
// yet, 2 < 3 gives true. A level without a boss gives false, so it gets the way past the side.
bool GrindingCameraController::WasGrindableLaunched() const {
    const BossModeController* boss = levelService->ActiveLevel()->BossModeController();
    return boss && boss->GetNotLaunchedGrindablesCount() < static_cast<int>(boss->LevelData()->GetGrindables().size());
}

// ---- shakes

void GrindingCameraController::OnLateUpdate() {
    const Data::GrindingShake& shake = Data::DataHub::Instance().Camera()->GrindingShake();
    if (std::exchange(wasSliceMade, false)) {
        // Further cuts keep the first start frame, so the delay counts from the beginning of the
        // shake. With a delay of 10 and a start at frame 100, a gap in cutting at frame 105
        // changes nothing, while one at frame 110 ends the shake.
        if (shakeStartFrame) return;
        shakeStartFrame = Time::FrameCount();
        shakes->BeginInfiniteShake(shake.Duration(), Vector3(shake.Amplitude()), shake.Vibrato(), 90);
    } else if (shakeStartFrame && Time::FrameCount() - *shakeStartFrame >= shake.StopFramesDelay()) {
        EndSliceShake();
    }
}

// Clearing the start frame makes a repeated call do nothing, so the late update and OnDestroy
// can't end the same shake twice.
void GrindingCameraController::EndSliceShake() {
    if (std::exchange(shakeStartFrame, std::nullopt) && shakes) shakes->EndInfiniteShake();
}

}  // namespace Mirovane
