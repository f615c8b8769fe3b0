/*
 * Runs the crow's round as one tween sequence: to its place, a peck, on to the finish and back to
 * the start. Initialize must come before Fly, which reads all three points. The last step calls
 * Fly again, so the rounds go on until the crow is destroyed.
 */
#include "game/lobby/CrowAnimationsController.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Mirovane::Lobby {

static const int IsFly = Animator::Hash("IsFly"), Peck = Animator::Hash("Peck");

void CrowAnimationsController::OnDestroy() { Tweens::Kill(this); }

void CrowAnimationsController::Initialize(Transform* start, Transform* place, Transform* finish) {
    startFlyCrow = start;
    placeCrowSits = place;
    finishFlyCrow = finish;
}

void CrowAnimationsController::Fly() {
    const Quaternion right = Euler({0, 90, 0}), front = Euler({0, 180, 0}), left = Euler({0, 270, 0});
    GetTransform().SetPositionAndRotation(startFlyCrow->Position(), right);
    // Returns a callback, since the flag must change when the sequence gets there, not while it is
    // being built. After the peck it stays set through the way back and the pause.
    const auto setFlies = [this](bool flies) { return [this, flies] { animator->SetBool(IsFly, flies); }; };
    // The steps take 3 + 0.5 + 1 + 0.5 + 3 + 1 + 4.5 = 13.5 seconds, followed by a pause of 8 to
    // 10.
    Tweens::Sequence(this)
        .Then(setFlies(true))
        .Append(Tweens::Move(this, placeCrowSits->Position(), 3))
        .Then(setFlies(false))
        .Append(Tweens::Rotate(this, front, 0.5f))
        .Then([this] { animator->SetTrigger(Peck); })
        .Wait(1)
        .Append(Tweens::Rotate(this, right, 0.5f))
        .Then(setFlies(true))
        .Append(Tweens::Move(this, finishFlyCrow->Position(), 3))
        .Append(Tweens::Rotate(this, left, 1))
        .Append(Tweens::Move(this, startFlyCrow->Position(), 4.5f))
        .Wait(Random::Range(8.0f, 10.0f))
        .Then(&CrowAnimationsController::Fly);
}

}  // namespace Mirovane::Lobby
