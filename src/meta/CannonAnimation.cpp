#include "meta/CannonAnimation.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    if (!animator->SetTrigger(Shot)) Tweens::Sequence(this).Then(&CannonAnimation::ShotEnd);  // no clip tells when it leaves the barrel
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Action(shotCallback).Call();  // it may ask for the next shot
    MakeShotVfx(shotVfxRoot);     // last: the shot leaves also without smoke
}

}  // namespace Modules::Meta
