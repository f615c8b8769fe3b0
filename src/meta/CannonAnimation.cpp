#include "meta/CannonAnimation.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    if (!animator->SetTrigger(Shot)) Tweens::Sequence(this).Then(&CannonAnimation::ShotEnd);  // without a clip that fires it
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Action(shotCallback).Call();  // a copy, since it may request the next shot, which replaces it
    MakeShotVfx(shotVfxRoot);     // last, so that a failing effect can't prevent the shot
}

}  // namespace Modules::Meta
