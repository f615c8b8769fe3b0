#include "meta/TrophyAnimator.h"

#include "meta/TrophyAnimatorAppearanceStateBehaviour.h"

namespace Modules::Meta {

void TrophyAnimator::OnEnable() {
    for (auto* behaviour : trophyAnimator->GetBehaviours<TrophyAnimatorAppearanceStateBehaviour>())
        Listen(behaviour->Exit, this, [this] { AppearanceExit.Raise(this); });
}

/// Without an animation, raises the event immediately, since a show may be waiting for it.
void TrophyAnimator::Appear(const char* trigger) {
    if (!trophyAnimator->SetTrigger(trigger)) AppearanceExit.Raise(this);
}

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Update(0);
}

}  // namespace Modules::Meta
