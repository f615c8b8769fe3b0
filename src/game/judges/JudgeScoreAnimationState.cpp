/*
 * Tells the Judge above the animator when the score animation state begins and ends, and does
 * nothing if there is none.
 */
#include "game/judges/JudgeScoreAnimationState.h"

#include "game/judges/Judge.h"

namespace Mirovane {

void JudgeScoreAnimationState::OnStateEnter(Animator& animator) {
    if (auto* judge = animator.GetComponentInParent<Judge>()) judge->Animator_ScoreStart();
}

void JudgeScoreAnimationState::OnStateExit(Animator& animator) {
    if (auto* judge = animator.GetComponentInParent<Judge>()) judge->Animator_ScoreEnd();
}

}  // namespace Mirovane
