#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

/// Sets a trigger on an animator when its object starts.
class AnimationTrigger final : public Engine::Component {
protected:
    void OnStart() override { animator->SetTrigger(triggerName); }

private:
    std::string triggerName;
    Engine::Ref<Engine::Animator> animator;
    REFLECT(AnimationTrigger, Engine::Component, triggerName, animator)
};

}  // namespace Modules::UiKit
