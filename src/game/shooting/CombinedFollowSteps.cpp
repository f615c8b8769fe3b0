/*
 * Computes camera poses that follow a moving target. The evaluator holds the start pose and the
 * wanted view relative to the target, blends them by a ratio, and converts the result to world
 * space with the target's current transform, so the camera travels with the target during the
 * blend. PrepareRun has to capture the start pose before a position or rotation is read.
 */
#include "game/shooting/CombinedFollowSteps.h"

namespace Mirovane {

LocalCombinedFollowEvaluator::LocalCombinedFollowEvaluator(LocalCombinedFollowData followData) : followData(std::move(followData)) {}

Matrix4 LocalCombinedFollowEvaluator::GetTargetToCameraMatrix() const {
    return followData.targetTransform->WorldToLocal() * followData.cameraTransform->LocalToWorld();
}

Vector3 LocalCombinedFollowEvaluator::GetPosition(float passRatio) const {
    const Vector3 view = ExtractPosition(followData.referenceTargetToCameraMatrix) + followData.positionOffset;
    return followData.targetTransform->TransformPoint(Lerp(ExtractPosition(startRunTargetToCameraMatrix), view, passRatio));
}

Quaternion LocalCombinedFollowEvaluator::GetRotation(float passRatio) const {
    // Multiplied from the left, the offset turns about the target's axes and not about those of
    // the reference view.
    const Quaternion view = Euler(followData.rotationEulerOffset) * ExtractRotation(followData.referenceTargetToCameraMatrix);
    return TransformRotation(*followData.targetTransform, Nlerp(ExtractRotation(startRunTargetToCameraMatrix), view, passRatio));
}

std::pair<Vector3, Quaternion> LocalCombinedFollowEvaluator::GetReferenceOffsets() const {
    const Transform& target = *followData.targetTransform;
    const Matrix4& reference = followData.referenceTargetToCameraMatrix;
    // Solves the formula of GetRotation for the offset: current = offset * reference, so offset =
    // current * inverse(reference).
    return {target.InverseTransformPoint(followData.cameraTransform->Position()) - ExtractPosition(reference),
            InverseTransformRotation(target, followData.cameraTransform->Rotation()) * glm::inverse(ExtractRotation(reference))};
}

void LocalCombinedFollowDistanceStep::PrepareRun() {
    LocalCombinedFollowPassRatioStepBase::PrepareRun();
    previousTargetPosition = targetTransform->Position();
}

void LocalCombinedFollowDistanceStep::Update(float) {
    const Vector3 position = targetTransform->Position();
    // Adds up the path and not the displacement: a target that moves 3 forward and 3 back has
    // covered 6.
    distanceElapsed += glm::distance(previousTargetPosition, position);
    previousTargetPosition = position;
}

float LocalCombinedFollowDistanceStep::GetPassRatio() const {
    // With a distance of 0, the first movement completes it; 0 / 0 would be NaN.
    if (distanceToFollow == 0) return distanceElapsed > 0 ? 1 : 0;
    return distanceElapsed / distanceToFollow;
}

}  // namespace Mirovane
