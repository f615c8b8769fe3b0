#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

/// A chest that is set back and opened by its animator.
class Safe final : public Engine::Component {
public:
    void Initialize() { chestAnimator->SetTrigger("Initialize"); }
    void Open() { chestAnimator->SetTrigger("Open"); }

private:
    Engine::Ref<Engine::Animator> chestAnimator;
    REFLECT(Safe, Engine::Component, chestAnimator)
};

/// Hands an event of a clip on to whoever waits for the next one. Each registration serves once.
class AnimationEventsListener final : public Engine::Component {
public:
    void AddListener(const Engine::Action& onEvent) {
        RemoveListener(onEvent);
        listeners.push_back(onEvent);
    }
    void RemoveListener(const Engine::Action& onEvent) { std::erase(listeners, onEvent); }
    void AnimationEvent() {
        for (const Engine::Action& listener : std::exchange(listeners, {})) listener();
    }

private:
    std::vector<Engine::Action> listeners;
    REFLECT_METHODS(AnimationEvent)
    REFLECT(AnimationEventsListener, Engine::Component)
};

}  // namespace Modules::UiKit
