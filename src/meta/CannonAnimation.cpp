#include "meta/CannonAnimation.h"

#include "engine/base/Log.h"
#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    if (!animator->SetTrigger(Shot)) Tweens::Sequence(this).Then(&CannonAnimation::ShotEnd);  // without a clip that fires it
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Guarded("Effect of a shot", this, [this] { MakeShotVfx(shotVfxRoot); });
    Action(shotCallback).Call();  // a copy, since it may request the next shot, which replaces it
}

}  // namespace Modules::Meta
