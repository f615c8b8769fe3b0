#pragma once
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

using Engine::Event;

// An item with an animator sets its triggers "show" and "hide", and needs a controller with these states:
//
//     "Hidden":     { "transitions": [{ "to": "Appears", "when": ["show"] }] },
//     "Appears":    { "ownClip": ..., "transitions": [{ "to": "Shown" }],
//                     "behaviours": [{ "class": "Modules.UiKit.UiItemShowStateMachineBehaviour" }] },
//     "Shown":      { "transitions": [{ "to": "Disappears", "when": ["hide"] }] },
//     "Disappears": { "ownClip": ..., "transitions": [{ "to": "Hidden" }],
//                     "behaviours": [{ "class": "Modules.UiKit.UiItemHideStateMachineBehaviour" }] }

struct TransitionConditionKeys {
    static constexpr const char *Show = "show", *Hide = "hide";
};

/// For the animator state in which an item appears.
class UiItemShowStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Event<> OnUiItemShow, OnUiItemShown;
    void OnStateEnter(Engine::Animator&) override { OnUiItemShow.Raise(); }
    void OnStateExit(Engine::Animator&) override { OnUiItemShown.Raise(); }
    REFLECT(UiItemShowStateMachineBehaviour, Engine::StateBehaviour)
};

/// For the animator state in which it disappears.
class UiItemHideStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Event<> OnUiItemHide, OnUiItemHidden;
    void OnStateEnter(Engine::Animator&) override { OnUiItemHide.Raise(); }
    void OnStateExit(Engine::Animator&) override { OnUiItemHidden.Raise(); }
    REFLECT(UiItemHideStateMachineBehaviour, Engine::StateBehaviour)
};

}  // namespace Modules::UiKit
