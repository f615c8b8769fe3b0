/*
 * Moves the object between an idle place and the grinder, depending on whether the finger is down.
 * OnUpdate polls the touch and drives the state: Idle, MovingToRotation, Rotating, and back to
 * Idle on release. The tweens carry this component as their id, so each new move first kills the
 * one before it. Other parts of the level follow along through the grind events, and GrindFinished
 * switches the component off.
 */
#include "game/grinding/AutoAttackAngle.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/OffscreenMoveHelper.h"
#include "game/grinding/StickInputRepository.h"
#include "game/grinding/StickRoller.h"

namespace Mirovane {

void AutoAttackAngle::OnWake() {
    timeService = &ServicesHub::Instance().TimeService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    uaAbResolver.emplace(ServicesHub::Instance().UaService());
}

void AutoAttackAngle::OnEnable() { Listen(gameEventService->GrindEvents().GrindFinished, &AutoAttackAngle::GrindEvents_OnGrindFinished); }

Vector3 AutoAttackAngle::TransformGrinderCutPoint(float z) const {
    // The controller is looked up through the parents on each call, so this object must sit below
    // one that has a grinder.
    return GetComponentInParent<GrindingController>()->Grinder()->TransformCutPoint(z);
}

void AutoAttackAngle::OnStart() {
    GetTransform().SetRotation(StickRoller::GetIdleRotation());
    const Vector3 position = TransformGrinderCutPoint(Data::DataHub::Instance().Grindables()->GrinderIdleOffset());
    OffscreenMoveHelper::MoveFromOffscreen(GetTransform(), position, GetTransform().Up())
        .SetId(this)
        .OnComplete(&gameEventService->GrindEvents(), &GrindEvents::InitAutoAttackAngle);
}

void AutoAttackAngle::OnUpdate() {
    const IStickInput* input = StickInputRepository::Instance().Input();
    // A missing input counts as a lifted finger and sends the object back to idle.
    const bool isTouching = input && input->IsTouching();
    // A touch during MovingToRotation matches none of the branches, so the move to the grinder
    // runs on undisturbed.
    if (isTouching && state == AutoAttackAngleState::Idle) MoveToGrinder();
    else if (isTouching && state == AutoAttackAngleState::Rotating) Tilt();
    else if (!isTouching && state != AutoAttackAngleState::Idle) MoveToIdle();
}

void AutoAttackAngle::MoveToGrinder() {
    state = AutoAttackAngleState::MovingToRotation;
    Tweens::Kill(this);
    const Vector3 position = TransformGrinderCutPoint(Data::DataHub::Instance().Grindables()->GrinderCutOffset());
    Tweens::Sequence(this)
        .Append(Tweens::Move(this, position, MotionDuration))
        .Join(Tweens::Rotate(this, StickRoller::GetIdleRotation(), MotionDuration))  // the last touch may have just ended
        .Then([this] {
            // Tilting starts only after the whole move. If the finger is lifted earlier,
            // MoveToIdle kills the sequence and this isn't reached.
            state = AutoAttackAngleState::Rotating;
            // The object is back in its idle rotation here, so the angle counts from zero for each
            // touch.
            attackAngle = 0;
        })
        .SetClock(TweenClock::Late);
    gameEventService->GrindEvents().MoveGrindableToGrinder(true, MotionDuration);
}

void AutoAttackAngle::MoveToIdle() {
    state = AutoAttackAngleState::Idle;
    // Without this, an unfinished move to the grinder would go on and set Rotating after the
    // release.
    Tweens::Kill(this);
    const Vector3 position = TransformGrinderCutPoint(Data::DataHub::Instance().Grindables()->GrinderIdleOffset());
    Tweens::Sequence(this)
        .Append(Tweens::Move(this, position, MotionDuration))
        .Join(Tweens::Rotate(this, StickRoller::GetIdleRotation(), MotionDuration))
        .SetClock(TweenClock::Late);
    gameEventService->GrindEvents().MoveGrindableToGrinder(false, MotionDuration);
}

// Adds one frame's share of the tilt: at 30 degrees per second, a 0.02 s frame adds 0.6 degrees,
// and 50 such frames make 30.
void AutoAttackAngle::Tilt() {
    const float angle = timeService->DeltaTime() * uaAbResolver->ResolveAutoAttackAngleSpeedDegreesPerSecond();
    attackAngle += angle;
    GetTransform().Rotate(Right, angle);
    // Listeners get the size of the tilt without its direction, so a negative speed reports the
    // same values.
    gameEventService->GrindEvents().ChangeGrindAutoAttackAngle(std::abs(attackAngle));
}

void AutoAttackAngle::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    Tweens::Kill(this);
    // Disabling leads to OnDisable, which resets the state and reports the retreat if a touch was
    // still in progress.
    SetEnabled(false);
}

void AutoAttackAngle::OnDisable() {
    // In Idle the retreat has already been reported, or there was no approach to take back.
    if (state == AutoAttackAngleState::Idle) return;
    state = AutoAttackAngleState::Idle;
    Tweens::Kill(this);
    // The duration is 0 because no tween carries the object back in this case.
    gameEventService->GrindEvents().MoveGrindableToGrinder(false, 0);
}

// OnDisable leaves a move to idle running, so it has to be killed here before its target is gone.
void AutoAttackAngle::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
