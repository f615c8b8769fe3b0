/*
 * Starts the listed elements in one go, each on its own tween sequence, so that the delays alone
 * stagger them. OnWake has to initialise the elements before RunSequence, since an uninitialised
 * element has nothing to animate.
 */
#include "uikit/animations/DynamicElementsSequence.h"

namespace Modules::UiKit {

void DynamicElementsSequence::OnWake() {
    for (const DynamicElementDelay& element : dynamicElementDelays) element.animationTween->Initialize();
}

void DynamicElementsSequence::OnEnable() {
    if (playOnEnable) RunSequence();
}

void DynamicElementsSequence::RunSequence() {
    // Each element jumps to its start value at once and then waits. With a commonDelay of 0.5 and
    // element delays of 0 and 0.2, they begin moving after 0.5 and 0.7.
    for (const DynamicElementDelay& element : dynamicElementDelays)
        Engine::TweenSequence(element.animationTween->StartAnimationFromStartValue())
            .SetLoops(element.loops)
            .SetDelay(commonDelay + element.delay);
}

void DynamicElementsSequence::StopSequence() {
    for (const DynamicElementDelay& element : dynamicElementDelays)
        if (element.animationTween) element.animationTween->Stop();
}

void DynamicElementsSequence::FindAllDynamicElements() {
    dynamicElementDelays.clear();
    for (DynamicElement* element : GetComponentsInChildren<DynamicElement>(true)) dynamicElementDelays.push_back({element});
}

}  // namespace Modules::UiKit
