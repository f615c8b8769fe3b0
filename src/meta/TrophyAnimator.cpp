#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

/// Without animations it appears immediately, since others wait for it.
void TrophyAnimator::Appear(const char* trigger) {
    if (!trophyAnimator->SetTrigger(trigger)) AppearanceExit.Raise(this);
}

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Update(0);
}

}  // namespace Modules::Meta
