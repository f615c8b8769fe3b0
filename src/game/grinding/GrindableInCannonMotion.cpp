/*
 * Carries the active grindable into the cannon with a single tween sequence, using anchors of the
 * active level for its stops. The level, its grinding controller and a grindable must therefore
 * exist when Run is called. The sequence belongs to this object, which is how Clear finds it.
 */
#include "game/grinding/GrindableInCannonMotion.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/CannonAnimation.h"

namespace Mirovane {

TweenSequence GrindableInCannonMotion::Run() {
    const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
    const LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(level);
    GrindableRoot* grindable = level.GrindingController()->ActiveGrindable();
    GrindEvents& events = ServicesHub::Instance().GameEventService().GrindEvents();

    // The targets are read once, so anchors that move later don't change the path.
    const Vector3 before = anchors.GrindableBeforeShotRoot()->Position();
    const Vector3 inside = anchors.GrindableOnShotRoot()->Position();
    const Vector3 rotation = anchors.GrindableOnShotRoot()->EulerAngles();
    const Ease ease;
    constexpr float FirstDuration = 0.8f, NextDuration = 0.18f;

    // Passes on the duration and easing of the first move, so that listeners can keep pace with
    // it.
    events.BeginMovingGrindableToCannon(FirstDuration, ease);
    // The moves end at 0.8, 0.98 and 1.16 seconds: to the waiting point, vertically to the height
    // of the final position, then into it. The sound starts at 0.58, during the first move.
    return Tweens::Sequence(this)
        .Append(Tweens::Move(grindable, before, FirstDuration).SetEase(ease))
        .Join(Tweens::Rotate(grindable, rotation, FirstDuration).SetEase(ease))
        .Append(Tweens::Move(grindable, {before.x, inside.y, before.z}, NextDuration))
        .Join(Tweens::Rotate(grindable, rotation, NextDuration))
        .Append(Tweens::Move(grindable, inside, NextDuration).SetEase(Ease::InCirc))
        .Then([cannon = Ref(anchors.CannonAnimation())] {
            // Starts once the grindable has arrived, and runs on its own for 0.4 seconds without
            // lengthening the sequence.
            Tweens::PunchPosition(cannon, 0.4f, {.punch = {0, 0, 0.4f}, .elasticity = 0.3f});
        })
        .Insert(0.58f, Action(&events, &GrindEvents::BeginGrindableLoadSound));
}

void GrindableInCannonMotion::Clear() { Tweens::Kill(this); }

}  // namespace Mirovane
