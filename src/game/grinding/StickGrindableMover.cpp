/*
 * Moves the object between an idle and a cutting position as the finger goes down and up. It first
 * slides in from afar, then compares the active stick with its own state in each update and
 * reports changes to the grinding events. Its tweens share this component as their id, so a new
 * motion replaces the running one.
 */
#include "game/grinding/StickGrindableMover.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/OffscreenMoveHelper.h"
#include "game/grinding/StickInputRepository.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

void StickGrindableMover::OnWake() { gameEventService = &ServicesHub::Instance().GameEventService(); }

void StickGrindableMover::OnEnable() {
    Listen(gameEventService->GrindEvents().GrindFinished, &StickGrindableMover::GrindEvents_OnGrindFinished);
}

Vector3 StickGrindableMover::TransformGrinderCutPoint(float z) const {
    return GetComponentInParent<GrindingController>()->Grinder()->TransformCutPoint(z);
}

void StickGrindableMover::OnStart() {
    ServicesHub::Instance().Sounds().Play(Sounds::AudioKeys::Level::GrindItemAdd);
    const Vector3 position = TransformGrinderCutPoint(Data::DataHub::Instance().Grindables()->GrinderIdleOffset());
    // Starts 5 units back along the object's up axis: for an end at height 1 and an upright
    // object, at height -4.
    OffscreenMoveHelper::MoveFromOffscreen(GetTransform(), position, GetTransform().Up())
        .SetId(this)
        .OnComplete(&gameEventService->GrindEvents(), &GrindEvents::InitStickGrindableMover);
}

void StickGrindableMover::OnUpdate() {
    const IStickInput* input = StickInputRepository::Instance().Input();
    // Acts only when the touch state and isCutting differ, so holding the finger still doesn't
    // restart the motion.
    if (!input || input->IsTouching() == isCutting) return;
    isCutting = !isCutting;
    const Data::GrindablesData& data = *Data::DataHub::Instance().Grindables();
    Tweens::Kill(this);
    Tweens::Move(this, TransformGrinderCutPoint(isCutting ? data.GrinderCutOffset() : data.GrinderIdleOffset()), MotionDuration)
        .SetId(this);
    gameEventService->GrindEvents().MoveGrindableToGrinder(isCutting, MotionDuration);
}

void StickGrindableMover::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    // Stops the object where it is; disabling the component then ends the cutting state in
    // OnDisable.
    Tweens::Kill(this);
    SetEnabled(false);
}

void StickGrindableMover::OnDisable() {
    // Listeners were told that cutting began, so they must also hear that it ended, here with no
    // duration. If the object wasn't cutting, there is nothing to take back.
    if (!isCutting) return;
    isCutting = false;
    gameEventService->GrindEvents().MoveGrindableToGrinder(false, 0);
}

void StickGrindableMover::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
