/*
 * Moves the camera along with the shot through a series of steps, one for each config and then a
 * fixed one. The first step is timed, and the others share out the rest of the flight distance,
 * which is predicted when the target is set. Each late update measures how far the shot has flown,
 * advances the active step and copies its pose to the camera. Initialize must come before the
 * first late update, because the first step reads the first config. Finishing stops the steps and
 * hands the camera to the closing move.
 */
#include "game/shooting/CameraCombinedFollowDistantly.h"

#include "engine/tween/Tweens.h"
#include "framework/log/CustomDebug.h"
#include "game/base/TimeService.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingService.h"
#include "game/targets/DefaultTargetBehaviour.h"

namespace Mirovane {

void CameraCombinedFollowDistantly::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    levelService = &hub.LevelService();
    shootingService = &hub.ShootingService();
    timeService = &hub.TimeService();
}

void CameraCombinedFollowDistantly::Initialize(const Matrix4& newTargetToShotCameraMatrix,
                                               std::vector<CameraFollowDistantlyConfig> newCameraConfigs) {
    targetToShotCameraMatrix = newTargetToShotCameraMatrix;
    cameraConfigs = std::move(newCameraConfigs);
}

// The base must store the target first, since Target() throws without one. The prediction is made
// once, with the damage and health of this moment.
void CameraCombinedFollowDistantly::SetTarget(Transform* newTarget) {
    CameraMotionBase::SetTarget(newTarget);
    previousTargetPosition = Target().Position();
    flightDistance = PredictFlightDistance();
}

/// The distance to the first target that the shot can't break, or else to the last one.
float CameraCombinedFollowDistantly::PredictFlightDistance() const {
    const TargetsInfo* info = levelService->ActiveLevel()->ShootingGalleryController()->TargetsInfo();
    if (!info || info->Targets().empty()) return 0;
    float damage = shootingService->Damage();
    for (const Ref<TargetDef>& target : info->Targets()) {
        // Targets without this behaviour cost the shot no damage here.
        if (!target->GetComponentInChildren<DefaultTargetBehaviour>()) continue;
        damage -= target->Health();
        // With a damage of 5 and healths of 2, 2 and 3, the remainder goes 3, 1, -2, so the third
        // target stops the shot. A remainder of exactly 0 still breaks the target. This relies on
        // the list running from near to far.
        if (damage < 0) return target->DistanceFromStart();
    }
    return info->Targets().back()->DistanceFromStart();
}

void CameraCombinedFollowDistantly::OnLateUpdate() {
    if (isFinished) return;
    const Vector3 position = Target().Position();
    // Sums up the movement of each frame, so a curved path counts with its full length.
    targetDistancePassed += glm::distance(position, previousTargetPosition);
    previousTargetPosition = position;

    if (!activeStep) BeginNextStep();
    if (!activeStep) return;
    activeStep->Update(timeService->DeltaTime());
    GetTransform().SetPositionAndRotation(activeStep->GetPosition(), activeStep->GetRotation());
    // The next step is prepared now but first updated in the next frame, so this frame keeps the
    // finished step's last pose.
    if (activeStep->IsFinished()) BeginNextStep();
}

void CameraCombinedFollowDistantly::BeginNextStep() {
    activeStep = CreateNextStep();
    if (activeStep) activeStep->PrepareRun();
}

std::shared_ptr<ICombinedFollowStep> CameraCombinedFollowDistantly::CreateNextStep() {
    const size_t step = stepsCount++;
    if (step == 0) return initialTimeStep = std::make_shared<LocalCombinedFollowTimeStep>(GetView(cameraConfigs.at(0)), 0.2f);
    if (step < cameraConfigs.size()) {
        // Computed only now, so that the distance flown during the timed step is left out. With 4
        // configs, a flight of 100 and 10 passed, each of the 3 remaining views gets 30. A single
        // config never gets here, which avoids a division by zero.
        if (step == 1) distancePerView = (flightDistance - targetDistancePassed) / static_cast<float>(cameraConfigs.size() - 1);
        auto next = std::make_shared<LocalCombinedFollowDistanceStep>(GetView(cameraConfigs[step]));
        next->InitializeDistanceToFollow(distancePerView);
        return next;
    }
    // After the last config, a view without offsets is used.
    return std::make_shared<LocalCombinedFollowFixStep>(GetView({}));
}

LocalCombinedFollowData CameraCombinedFollowDistantly::GetView(const CameraFollowDistantlyConfig& config) const {
    return {&Target(), &GetTransform(), targetToShotCameraMatrix, config.InitialOffset, config.InitialRotationOffset};
}

void CameraCombinedFollowDistantly::OnFinish() {
    // Without this, OnLateUpdate would go on setting the pose against the closing move.
    isFinished = true;
    Tweens::Kill(GetTransform());
    const Transform& shot = Target();
    // The offset is in the shot's own axes, so it is turned with the shot before it is added.
    Close(shot.Position() + shot.TransformVector(cameraConfigs.back().EndTargetOffset),
          Tweens::Rotate(this, shot.EulerAngles(), 1).SetEase(Ease::Linear));
}

void CameraCombinedFollowDistantly::LogOffsets() const {
    if (!initialTimeStep) return;
    const auto [move, turn] = initialTimeStep->GetOffsets();
    const Vector3 angles = EulerAngles(turn);
    Modules::General::CustomDebug::Log(
        fmt::format("Position ({}, {}, {}) Rotation ({}, {}, {})", move.x, move.y, move.z, angles.x, angles.y, angles.z));
}

}  // namespace Mirovane
