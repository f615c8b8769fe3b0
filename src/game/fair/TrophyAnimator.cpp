/*
 * Puts a trophy's animator into idle and tells listeners when its appearance state ends.
 */
#include "game/fair/TrophyAnimator.h"

namespace Mirovane::Trophies {

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    // Evaluates the trigger at once, without advancing time.
    trophyAnimator->Update(0);
}

void TrophyAnimatorAppearanceStateBehaviour::OnStateExit(Animator& animator) {
    if (auto* trophy = animator.GetComponentInParent<TrophyAnimator>()) trophy->AppearanceExit.Raise(trophy);
}

}  // namespace Mirovane::Trophies
