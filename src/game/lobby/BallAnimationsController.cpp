/*
 * Keeps a ball hopping after a single PlayJump call, since each jump schedules the opposite one 5
 * to 8 seconds later, until the ball is destroyed.
 */
#include "game/lobby/BallAnimationsController.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Mirovane::Lobby {

void BallAnimationsController::OnDestroy() { Tweens::Kill(this); }

void BallAnimationsController::PlayJump(bool isLeft) {
    GetTransform().SetLocalEulerAngles({0, isLeft ? 0 : 180, 0});
    animator->SetTrigger("Jump");
    Tweens::Sequence(this).Wait(Random::Range(5.0f, 8.0f)).Then([this, isLeft] { PlayJump(!isLeft); });
}

}  // namespace Mirovane::Lobby
