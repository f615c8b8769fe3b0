#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

/// A chest whose animator closes and opens it.
class Safe final : public Engine::Component {
public:
    void Initialize() { chestAnimator->SetTrigger("Initialize"); }
    void Open() { chestAnimator->SetTrigger("Open"); }

private:
    Engine::Ref<Engine::Animator> chestAnimator;
    REFLECT(Safe, Engine::Component, chestAnimator)
};

}  // namespace Modules::UiKit
