#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

/// Shows and hides a screen with its animator's clips, which report when they have finished.
class ScreenAnimations : public Engine::Component {
public:
    enum class State { None, Showing, Hiding };
    using Callback = Engine::Delegate<void(ScreenAnimations&)>;

    /// Empty without an animator.
    virtual std::vector<std::string> Triggers() const;
    std::vector<std::string> GetTriggers() const { return Triggers(); }
    /// Each cancels the other without calling its callback, and throws if it is already in progress itself.
    virtual void Show(Callback callback = {});
    virtual void Hide(Callback callback = {});

    // Called at the end of the clips.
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
