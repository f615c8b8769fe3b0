/*
 * Plays the crow's visit to the counter as one sequence, with the points and times from
 * CrowCounterAnimations. Initialize must come first, as it supplies both that data and the
 * animator. Appear then repeats itself after a pause until the component is destroyed.
 */
#include "game/lobby/CrowCounterAnimationsController.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Mirovane::Lobby {

void CrowCounterAnimationsController::OnDestroy() { Tweens::Kill(this); }

void CrowCounterAnimationsController::Initialize(const CrowCounterAnimations& newAnimations) {
    animations = newAnimations;
    animator = GetComponent<Animator>();
}

void CrowCounterAnimationsController::Stand(const Vector3& position, const Vector3& target) {
    // The position comes first, because LookAt turns the crow from where it stands at that moment.
    GetTransform().SetPosition(position);
    GetTransform().LookAt(target);
}

void CrowCounterAnimationsController::Appear() {
    // Drops a round still in progress, so that two sequences never move the crow at once.
    Tweens::Kill(this);
    // Copies the positions for the whole round; points that move meanwhile take effect in the next
    // one.
    const Vector3 start = animations.Start()->Position(), land = animations.Land()->Position(),
                  lookAround = animations.LookAround()->Position(), peck = animations.Peck()->Position(),
                  end = animations.End()->Position();
    // The callback keeps the pointer, not the text, so pass string literals, which outlive the
    // sequence.
    const auto play = [this](const char* trigger) { return [this, trigger] { animator->SetTrigger(trigger); }; };
    const auto move = [this](const Vector3& to, float time) { return Tweens::Move(this, to, time).SetEase(Ease::Linear); };
    // The crow first looks at the landing point raised to its own height, so it stays level while
    // descending: from (0, 5, 0) to (4, 2, 0), it faces (4, 5, 0). With the default times, a round
    // takes 13.01 + 0.417 = 13.427 seconds, plus a pause of 8 to 10.
    Tweens::Sequence(this)
        .Then([this, start, land] { Stand(start, Vector3(land.x, start.y, land.z)); })
        .Then(play("Fly"))
        .Append(move(land, animations.StartToLandTime()))
        .Then([this, land, lookAround] { Stand(land, lookAround); })
        .Then(play("Walk"))
        .Append(move(lookAround, animations.LandToLookAroundTime()))
        .Then(play("LookAround"))
        .Wait(animations.LookAroundTime())
        .Then(play("Jump"))
        .Append(move(peck, animations.LookAroundToPeckTime()))
        .Then(play("Peck"))
        .Wait(animations.PeckTime())
        .Then([this, end] { GetTransform().LookAt(end); })
        .Then(play("Idle"))
        .Wait(0.417f)
        .Then(play("Fly"))
        .Append(move(end, animations.PeckToEndTime()))
        .Wait(Random::Range(8.0f, 10.0f))
        .Then(&CrowCounterAnimationsController::Appear);
}

}  // namespace Mirovane::Lobby
