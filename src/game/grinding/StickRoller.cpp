/*
 * Turns the grindable after the stick while it is dragged, and back to the idle rotation when it
 * is let go. OnUpdate takes the current stick, widens the allowed tilt, computes a target between
 * the player's angle and the hint angle, and approaches it with a spring. The spring's velocity
 * and the expansion progress carry over from frame to frame. OnWake must run first, because it
 * fetches the services and settings that the other methods use.
 */
#include "game/grinding/StickRoller.h"

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindLimit.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/StickInputRepository.h"

namespace Mirovane {

/// A critically damped spring, exact for any time step.
static Quaternion SmoothDamp(const Quaternion& from, const Quaternion& target, Quaternion& rate, float smoothTime, float deltaTime) {
    // The smoothing time must not be 0. A time of 0.1 gives a frequency of 20.
    const float frequency = 2 / smoothTime;
    // A quaternion and its negative are the same rotation, so the nearer sign is taken; otherwise
    // the object could turn the long way round.
    const Quaternion end = glm::dot(from, target) < 0 ? -target : target;
    const Quaternion offset = from - end;
    const Quaternion pull = (rate + offset * frequency) * deltaTime;
    const float decay = std::exp(-frequency * deltaTime);
    rate = (rate - pull * frequency) * decay;
    const Quaternion next = glm::normalize(end + (offset + pull) * decay);
    rate = rate - next * glm::dot(next, rate);  // removes everything but the rotation
    return next;
}

void StickRoller::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    timeService = &ServicesHub::Instance().TimeService();
    grindablesData = Data::DataHub::Instance().Grindables();
    if (IsEnabled()) GetTransform().SetRotation(GetIdleRotation());  // copies of finished grindables keep their rotation
}

void StickRoller::OnEnable() { Listen(gameEventService->GrindEvents().GrindFinished, &StickRoller::GrindEvents_OnGrindFinished); }

void StickRoller::OnUpdate() {
    const IStickInput* input = StickInputRepository::Instance().Input();
    if (!input) return;
    if (input->IsDragging()) {
        // Stops the return to idle from the previous release, which would compete with the spring
        // for the rotation.
        if (!isRotating) Tweens::Kill(this);
        isRotating = true;
        const float deltaTime = timeService->DeltaTime();
        UpdateExpand(deltaTime, input->SidePower());
        const Quaternion target = GetTargetRotation(input->Direction(), input->SidePower());
        GetTransform().SetRotation(SmoothDamp(GetTransform().Rotation(), target, smoothQuaternion, 0.1f, deltaTime));
    } else if (isRotating) {
        isRotating = false;
        Tweens::Kill(this);
        Tweens::Rotate(this, GetIdleRotation(), 0.3f).SetId(this);
        // The next drag then starts from rest instead of with the velocity of this one.
        smoothQuaternion = Quaternion(0, 0, 0, 0);
    }
}

// Progress grows while the power to the stiffness is at least the progress. With a stiffness of 2,
// half power expands to about 0.25, and going further needs a stronger push. Progress isn't
// reduced here, so the gained range stays.
void StickRoller::UpdateExpand(float deltaTime, float power) {
    const AbTestData& abTestData = GetAbTestData();
    if (power < std::pow(expandProgress, 1 / abTestData.attackAngleExpandStiffness)) return;
    const float growth = deltaTime * power;
    // A time of 0 expands it immediately.
    if (growth > 0) expandProgress = std::min(1.0f, expandProgress + growth / abTestData.attackAngleExpandTime);
}

float StickRoller::GetMaxAttackAngle() const {
    return Lerp(GetAbTestData().attackAngleStart, grindablesData->Get(grindableRoot->Type())->ManualMaxAttackAngle(), expandProgress);
}

float StickRoller::GetHintAttackAngle(const Vector2& direction) const {
    const GrindLimit& limit = *GrindableRootExtension::GetGrindLimit(*grindableRoot);
    const float height = std::abs(limit.SafeLocalZone().Max().y) + grindablesData->Get(grindableRoot->Type())->HintSafeArea();
    const Grinder& grinder = *GetComponentInParent<GrindingController>()->Grinder();
    Vector3 inset = grinder.TransformCutPoint(grindablesData->GrinderCutOffset()) - grinder.TransformSlicePoint(0);
    // Only the horizontal distance between the two points counts as the inset.
    inset.y = 0;
    float angle = Degrees(std::atan2(direction.y, direction.x));
    // atan2 returns -180 to 180, and the section is asked with 0 up to but not including 360: -90
    // becomes 270. A tiny negative angle can round to exactly 360, which the next check turns into
    // 0.
    if (angle < 0) angle += 360;
    if (angle >= 360) angle = 0;
    const GrindLimitSection& section = limit.Section();
    // While the object spins by itself, different sides come to face the grinder, so the widest
    // extent is used instead of the one in the stick's direction.
    const bool spins = grindableRoot->GrindingMode() == GrindingMode::AutoRotate;
    return CalculateSafeAttackAngle(height, glm::length(inset), spins ? section.GetWidestExtent() : section.GetExtent(angle));
}

// For height 4 and extent 3 the reach is 5. With inset 0 the result is 90 - 36.9 = 53.1 degrees;
// with inset 3 it is 90 - 36.9 - 36.9 = 16.3 degrees.
float StickRoller::CalculateSafeAttackAngle(float cutZoneHeight, float cutPointInset, float cutZoneExtent) {
    const float reach = std::sqrt(cutZoneHeight * cutZoneHeight + cutZoneExtent * cutZoneExtent);
    // If the cut point is deeper than the limit reaches, no tilt is safe, and the result isn't positive.
    const float inset = reach > 0 ? std::min(cutPointInset / reach, 1.0f) : 1;
    return Degrees(Pi / 2 - std::asin(inset) - std::atan2(cutZoneExtent, cutZoneHeight));
}

Quaternion StickRoller::GetTargetRotation(const Vector2& direction, float power) const {
    const float angle = GetMaxAttackAngle() * power;
    const float hint = GetHintAttackAngle(direction);
    // The pull towards the hint depends on how far the player's angle is from it. With angle 20,
    // hint 30 and weight 0.5, the tilt becomes 25 degrees.
    const float weight = grindablesData->GetHintPower(angle - hint) * grindablesData->Get(grindableRoot->Type())->HintPower();
    return GetIdleRotation() * AngleAxis(Lerp(angle, hint, weight), {direction.y, 0, direction.x});
}

void StickRoller::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    Tweens::Kill(this);
    SetEnabled(false);
}

void StickRoller::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
