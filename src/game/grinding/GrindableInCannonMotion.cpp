#include "game/grinding/GrindableInCannonMotion.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

TweenSequence GrindableInCannonMotion::Run() {
    const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
    const LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(level);
    GrindableRoot* grindable = level.GrindingController()->ActiveGrindable();
    GrindEvents& events = ServicesHub::Instance().GameEventService().GrindEvents();

    const Vector3 before = anchors.GrindableBeforeShotRoot()->Position();
    const Vector3 inside = anchors.GrindableOnShotRoot()->Position();
    const Vector3 rotation = anchors.GrindableOnShotRoot()->EulerAngles();
    const Ease ease;
    constexpr float FirstMove = 0.8f, NextMove = 0.18f;

    events.BeginMovingGrindableToCannon(FirstMove, ease);
    return Tweens::Sequence(this)
        .Append(Tweens::Move(grindable, before, FirstMove).SetEase(ease))
        .Join(Tweens::Rotate(grindable, rotation, FirstMove).SetEase(ease))
        .Append(Tweens::Move(grindable, {before.x, inside.y, before.z}, NextMove))
        .Join(Tweens::Rotate(grindable, rotation, NextMove))
        .Append(Tweens::Move(grindable, inside, NextMove).SetEase(Ease::InCirc))
        .Insert(0.58f, Action(&events, &GrindEvents::BeginGrindableLoadSound));
}

void GrindableInCannonMotion::Clear() { Tweens::Kill(this); }

}  // namespace Mirovane
