#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

void TrophyAnimator::Appear(const char* trigger) {
    if (trophyAnimator->SetTrigger(trigger)) trophyAnimator->Update(0);  // or it would already be in its place for a frame
    else AppearanceExit.Raise(this);                                     // a show may be waiting for it
}

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Update(0);
}

}  // namespace Modules::Meta
