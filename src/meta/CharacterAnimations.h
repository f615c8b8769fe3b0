#pragma once
#include "engine/animation/Animator.h"
#include "meta/IPark.h"

namespace Modules::Meta {

/// A visitor who cheers when something is built nearby, with a different animation from the last one.
class CharacterAnimations final : public Component {
protected:
    void OnWake() override { characterAnimator = GetComponentInChildren<Animator>(); }
    void OnEnable() override;

private:
    void ReactTo(const std::string& itemId);
    void PlayRandomPositive();

    Ref<Animator> characterAnimator;
    REFLECT(CharacterAnimations, Component)
};

}  // namespace Modules::Meta
