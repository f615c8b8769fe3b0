/*
 * Holds the barman's animator and the trigger that his celebrations share.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// The barman celebrates everything new.
class BarmanAnimations final : public Component {
protected:
    void OnEnable() override;

private:
    // Fires "ItemUnlocked" for trophies too, so renaming the trigger affects both events.
    void Celebrate() { barmanAnimator->SetTrigger("ItemUnlocked"); }

    Ref<Animator> barmanAnimator;
    REFLECT(BarmanAnimations, Component, barmanAnimator)
};

}  // namespace Mirovane::Lobby
