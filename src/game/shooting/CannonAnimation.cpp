#include "game/shooting/CannonAnimation.h"

#include "game/base/AssetServices.h"
#include "game/base/Paths.h"

namespace Mirovane {

void CannonAnimation::PlayShotAnimations(const Action& callback) {
    static const Animator::Parameter Shot = "Shot";
    shotCallback = callback;
    animator->SetTrigger(Shot);
}

void CannonAnimation::ShotStart() { powerVfxRoot->SetActive(true); }

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    Assets::Create<Transform>(Paths::Vfx::CannonShot, shotVfxRoot);
    TakeOut(shotCallback).Call();
}

}  // namespace Mirovane
