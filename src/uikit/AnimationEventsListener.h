#pragma once
#include "engine/scene/Component.h"

namespace Modules::UiKit {

/// Forwards the next event of a clip to registered callbacks, each of which is called once.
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
