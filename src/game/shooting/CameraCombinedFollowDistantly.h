#pragma once
#include "game/ServicesHub.h"
#include "game/camera/CameraData.h"
#include "game/shooting/CameraMotionBase.h"
#include "game/shooting/CombinedFollowSteps.h"

namespace Mirovane {

/// Follows the shot, changing from view to view along its expected path.
class CameraCombinedFollowDistantly final : public CameraMotionBase {
public:
    /// The matrix is the camera's pose before the shot, relative to the point where shots start. Needs at least one config.
    void Initialize(const Matrix4& newTargetToShotCameraMatrix, std::vector<CameraFollowDistantlyConfig> newCameraConfigs);
    void SetTarget(Transform* newTarget) override;
    /// For editing: logs the first view's offsets that would give the current pose.
    void LogOffsets() const;

protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnFinish() override;

private:
    float PredictFlightDistance() const;
    LocalCombinedFollowData GetView(const CameraFollowDistantlyConfig& config) const;
    void BeginNextStep();
    std::shared_ptr<ICombinedFollowStep> CreateNextStep();

    ILevelService* levelService = nullptr;
    IShootingService* shootingService = nullptr;
    ITimeService* timeService = nullptr;
    std::vector<CameraFollowDistantlyConfig> cameraConfigs;
    Matrix4 targetToShotCameraMatrix;
    std::shared_ptr<ICombinedFollowStep> activeStep;
    std::shared_ptr<LocalCombinedFollowTimeStep> initialTimeStep;
    size_t stepsCount = 0;      // started so far
    float distancePerView = 0;  // for each view after the first
    Vector3 previousTargetPosition;
    float flightDistance = 0;
    float targetDistancePassed = 0;
    bool isFinished = false;

    REFLECT(CameraCombinedFollowDistantly, CameraMotionBase)
};

}  // namespace Mirovane
