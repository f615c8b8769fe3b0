/*
 * Moves a balloon between heights above and below its starting point, with a random sway after
 * each movement.
 */
#include "meta/HotAirBalloon.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Modules::Meta {

using namespace Engine;

void HotAirBalloon::OnDestroy() { Tweens::Kill(this); }

void HotAirBalloon::Float() {
    static RandomSource random(Random::CosmeticSeed());
    // Heights are measured from the one at wake, so rounds don't drift: from 10, the balloon rises
    // to 10 to 13, then sinks to 7 to 10.
    const auto moveTo = [&](float min, float max) {
        return Tweens::MoveLocal(this, Axis::Y, positionY + random.Range(min, max), random.Range(3.0f, 5.0f)).SetEase(Ease::Linear);
    };
    const auto sway = [&] {
        const int vibrato = random.Range(1, 3);
        return Tweens::ShakePosition(this, random.Range(0.0f, 5.0f), {.strength = {0, 0.1f, 0}, .vibrato = vibrato, .randomness = 0});
    };
    // Calls itself at the end instead of looping, so each round draws new values.
    Tweens::Sequence(this).Append(moveTo(0, 3)).Append(sway()).Append(moveTo(-3, 0)).Append(sway()).Then(&HotAirBalloon::Float);
}

}  // namespace Modules::Meta
