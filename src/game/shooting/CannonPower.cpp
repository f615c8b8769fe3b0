/*
 * Swings a value between 0 and 1 by tweens that each start the next, until they are killed.
 */
#include "game/shooting/CannonPower.h"

#include <algorithm>

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void CannonPower::Restart() {
    Stop();
    power = 0;
    SetPowerTo(1);
}

void CannonPower::SetPowerTo(float endValue) {
    // A multiplier of 2 makes one pass last 0.375 seconds; reaching 1 starts a pass to 0.
    Tweens::To(this, &CannonPower::power, endValue, Duration / GetAbTestData().cannonAngleArrowSpeedMultiplier)
        .SetId(this)
        .OnComplete(this, [this, endValue] { SetPowerTo(1 - endValue); });
}

void CannonPower::Stop() { Tweens::Kill(this); }

}  // namespace Mirovane
