#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

/// Brings a screen in and out by the clips of its animator, which report their end.
class ScreenAnimations : public Engine::Component {
public:
    enum class State { None, Showing, Hiding };
    using Callback = Engine::Delegate<void(ScreenAnimations&)>;

    /// None without an animator.
    virtual std::vector<std::string> Triggers() const;
    /// One already under way is given up, and its callback with it.
    virtual void Show(Callback callback = {});
    virtual void Hide(Callback callback = {});

    // Called by the last frame of the clips.
    virtual void Animator_OnShow_Internal() { Finish(); }
    virtual void Animator_OnHide_Internal() { Finish(); }

private:
    void Play(const std::string& trigger);
    void Finish();

    Engine::Ref<Engine::Animator> screenAnimator;
    std::string showTrigger, hideTrigger;
    State state = State::None;
    Callback actionCallback;

    REFLECT_METHODS(Animator_OnShow_Internal, Animator_OnHide_Internal)
    REFLECT(ScreenAnimations, Engine::Component, screenAnimator, showTrigger, hideTrigger)
};

}  // namespace Modules::UiKit
