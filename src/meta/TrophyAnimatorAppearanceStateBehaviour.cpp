/*
 * Passes the end of an animator state on to the trophy above the animator, if any.
 */
#include "meta/TrophyAnimatorAppearanceStateBehaviour.h"

#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

void TrophyAnimatorAppearanceStateBehaviour::OnStateExit(Animator& animator) {
    if (auto* trophy = animator.GetComponentInParent<TrophyAnimator>()) trophy->AppearanceExit.Raise(trophy);
}

}  // namespace Modules::Meta
