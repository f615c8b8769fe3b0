#include "meta/CannonAnimation.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    if (!animator->SetTrigger(Shot)) Tweens::Sequence(this).Then(&CannonAnimation::ShotEnd);  // there is no clip to trigger the shot
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Action(shotCallback).Call();  // it may request the next shot
    MakeShotVfx(shotVfxRoot);     // last, since the shot must work without smoke, too
}

}  // namespace Modules::Meta
