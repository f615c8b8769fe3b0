#pragma once
#include "engine/animation/Animator.h"
#include "meta/IPark.h"

namespace Modules::Meta {

/// A visitor who cheers when something is built nearby, with a different animation from the last one.
class CharacterAnimations final : public Component {
public:
    void PlayRandomPositive();
    /// Whether it stands next to that item.
    bool DoesParentItemGroupMatch(const std::string& itemId) const;

protected:
    void OnWake() override { characterAnimator = GetComponentInChildren<Animator>(); }
    void OnEnable() override;

private:
    void ReactTo(const std::string& itemId);

    Ref<Animator> characterAnimator;
    REFLECT(CharacterAnimations, Component)
};

}  // namespace Modules::Meta
