/*
 * Moves a shot along a spline in three stretches: straight to the start of the curve, along it,
 * and straight on past its end. Shoot creates the curve and resets the distances. Each update
 * splits the frame's distance into short steps, and each step casts for hits before the shot is
 * moved.
 */
#include "game/shooting/CurveShotPhysics.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/TimeService.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/shooting/Spline.h"

namespace Mirovane {

void CurveShotPhysics::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    timeService = &ServicesHub::Instance().TimeService();
}

void CurveShotPhysics::Shoot() {
    speed = Data::DataHub::Instance().ShootingGallery()->CannonShootVelocity();
    Engine::Transform* root = LevelControllerExtension::GetAnchors(*levelService->ActiveLevel())->StartCannonPhysicsRoot();
    spline = ServicesHub::Instance().AssetServices().Level().InstantiateShotCurve(curvePath, root);
    spline->Refresh();
    isStarted = true;
    toCurveEntryDistance = glm::distance(GetTransform().Position(), spline->GetPoint(0));
    curveDistancePassed = toCurveEntryDistancePassed = 0;
}

void CurveShotPhysics::OnUpdate() {
    if (!isStarted) return;
    // Checks isStarted before each step, since a listener may call Stop during a hit. A distance
    // of 0.25 is flown in steps of 0.1, 0.1 and 0.05.
    for (float left = speed * timeService->DeltaTime(); isStarted && left > 0;) {
        const float step = std::min(MaxFlyDistanceStepMeters, left);
        Fly(step);
        left -= step;
    }
}

void CurveShotPhysics::Fly(float distance) {
    Vector3 position = GetTransform().Position();
    Quaternion rotation;
    // With 0.04 left to the entry and a step of 0.1, the shot flies 0.04 straight and the other
    // 0.06 along the curve.
    if (const float toEntry = std::min(distance, toCurveEntryDistance - toCurveEntryDistancePassed); toEntry > 0) {
        const Vector3 direction = Normalized(spline->GetPoint(0) - position);
        position += direction * toEntry;
        toCurveEntryDistancePassed += toEntry;
        rotation = Nlerp(LookRotation(direction), spline->GetOrientation(0), toCurveEntryDistancePassed / toCurveEntryDistance);
        distance -= toEntry;
    }
    if (distance > 0) {
        curveDistancePassed += distance;
        const float parameter = spline->DistanceToParameter(curveDistancePassed);
        rotation = spline->GetOrientation(parameter);
        // On a curve of length 10, a passed distance of 10.3 puts the shot 0.3 ahead of the
        // curve's point, in its forward direction.
        const float overshoot = std::max(0.0f, curveDistancePassed - spline->Length());
        position = spline->GetPoint(parameter) + rotation * Forward * overshoot;
    }
    const std::vector<HitTestResult> hits = sphereCast.Cast(position, rotation * Forward);
    if (!hits.empty()) RaiseHit(hits);
    // If a hit has stopped the shot, it keeps the pose of the step before.
    if (isStarted) GetTransform().SetPositionAndRotation(position, rotation);
}

void CurveShotPhysics::OnDestroy() {
    // The curve hangs under the cannon's physics root and not under the shot, so it would outlive
    // the shot.
    if (spline) Destroy(&spline->Owner());
}

}  // namespace Mirovane
