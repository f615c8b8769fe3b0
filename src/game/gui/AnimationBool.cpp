/*
 * Keeps a copy of an animator's bool to skip needless writes; until OnStart has found the
 * animator, Set does nothing.
 */
#include "game/gui/AnimationBool.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void AnimationBool::OnStart() {
    animator = GetComponent<Animator>();
    // The cached value starts as false, so this isn't skipped as unchanged.
    if (TrueOnStart) Set(true);
    if (animator) cachedValue = animator->GetBool(triggerName);
}

void AnimationBool::Set(bool value) {
    if (!animator || value == cachedValue) return;
    cachedValue = value;
    animator->SetBool(triggerName, value);
}

}  // namespace Mirovane
