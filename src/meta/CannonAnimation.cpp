#include "meta/CannonAnimation.h"

namespace Modules::Meta {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    animator->SetTrigger(Shot);
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    MakeShotVfx(shotVfxRoot);
    Action(shotCallback).Call();  // it may ask for the next shot
}

}  // namespace Modules::Meta
