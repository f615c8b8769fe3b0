#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Brings a screen in and out by the clips of its animator, which report their end.
class ScreenAnimations final : public Component {
public:
    enum class State { None, Showing, Hiding };
    using Callback = Delegate<void(ScreenAnimations&)>;

    /// One already under way is given up, and its callback with it.
    void Show(Callback callback = {});
    void Hide(Callback callback = {});

    // Called by the last frame of the clips.
    void Animator_OnShow_Internal() { Finish(); }
    void Animator_OnHide_Internal() { Finish(); }

private:
    void Finish();

    Ref<Animator> screenAnimator;
    std::string showTrigger, hideTrigger;
    State state = State::None;
    Callback actionCallback;

    REFLECT_METHODS(Animator_OnShow_Internal, Animator_OnHide_Internal)
    REFLECT(ScreenAnimations, Component, screenAnimator, showTrigger, hideTrigger)
};

}  // namespace Mirovane
