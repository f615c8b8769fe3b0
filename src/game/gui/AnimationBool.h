#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A bool parameter of an animator, only written when it changes. Currently unused.
class AnimationBool final : public Component {
public:
    void Set(bool value);

protected:
    void OnStart() override;

private:
    std::string triggerName;
    bool TrueOnStart = false;
    Ref<Animator> animator;
    bool cachedValue = false;
    REFLECT(AnimationBool, Component, triggerName, TrueOnStart)
};

}  // namespace Mirovane
