/*
 * Draws a whole number with 0 and statesCount as limits and writes it to the animator's "Index"
 * parameter, whose hash is computed once.
 */
#include "game/base/RandomAnimationOnEnable.h"

#include "engine/base/Random.h"

namespace Hc::HelperClasses {

static const int Index = Engine::Animator::Hash("Index");

void RandomAnimationOnEnable::OnEnable() { targetAnimator->SetInteger(Index, Engine::Random::Range(0, statesCount)); }

}  // namespace Hc::HelperClasses
