#include "meta/CannonAnimation.h"

#include "engine/base/Log.h"
#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    const AnimatorController* controller = animator->Controller();
    const AnimatorState* state = controller ? controller->states.Find("Shot") : nullptr;
    if (state && state->Clip()) animator->SetTrigger(Shot);
    else Tweens::Sequence(this).Wait(0.1f).Then(&CannonAnimation::ShotEnd);  // no clip tells when it leaves the barrel
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Guarded("Smoke of the cannon", this, [this] { MakeShotVfx(shotVfxRoot); });  // the shot leaves without it, too
    Action(shotCallback).Call();  // it may ask for the next shot
}

}  // namespace Modules::Meta
