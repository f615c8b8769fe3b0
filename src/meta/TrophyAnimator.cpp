#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Update(0);
}

}  // namespace Modules::Meta
