/*
 * Walks the cat to the middle, has it look around, then sends it to the finish and back to the
 * start. Initialize must precede Walk, which reads the three points. Walk schedules itself again
 * after a pause, until the cat is destroyed.
 */
#include "game/lobby/FatCatAnimationsController.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Mirovane::Lobby {

static const int IsWalk = Animator::Hash("IsWalk");

void FatCatAnimationsController::OnDestroy() { Tweens::Kill(this); }

void FatCatAnimationsController::Initialize(Transform* start, Transform* middle, Transform* finish) {
    startWalk = start;
    middleWalk = middle;
    finishWalk = finish;
}

void FatCatAnimationsController::Walk() {
    // The rotation isn't reset, so from the second round on, the first turn swings from 270
    // degrees to 90.
    GetTransform().SetPosition(startWalk->Position());
    const auto turn = [this](float angle) { return Tweens::RotateLocal(this, Vector3(0, angle, 0), 0.5f); };
    const auto setWalks = [this](bool walks) { return [this, walks] { animator->SetBool(IsWalk, walks); }; };
    // Seven turns of 0.5 seconds and walks of 4, 4 and 10 make 21.5 seconds, plus a pause of 8 to
    // 10. Halfway, 225 and 135 are glances 45 degrees to either side of 180, with the walk flag
    // off.
    Tweens::Sequence(this)
        .Then(setWalks(true))
        .Append(turn(90))
        .Append(Tweens::Move(this, middleWalk->Position(), 4).SetEase(Ease::Linear))
        .Append(turn(180))
        .Then(setWalks(false))
        .Append(turn(225))
        .Append(turn(135))
        .Append(turn(180))
        .Append(turn(90))
        .Then(setWalks(true))
        .Append(Tweens::Move(this, finishWalk->Position(), 4))
        .Append(turn(270))
        .Append(Tweens::Move(this, startWalk->Position(), 10))
        .Wait(Random::Range(8.0f, 10.0f))
        .Then(&FatCatAnimationsController::Walk);
}

}  // namespace Mirovane::Lobby
