#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Update(0);
}

void TrophyAnimatorAppearanceStateBehaviour::OnStateExit(Animator& animator) {
    if (auto* trophy = animator.GetComponentInParent<TrophyAnimator>()) trophy->AppearanceExit.Raise(trophy);
}

}  // namespace Modules::Meta
