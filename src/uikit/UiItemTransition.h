#pragma once
#include "engine/scene/Component.h"

namespace Modules::UiKit {

using Engine::Event;

/// Brings an item in and out without an animator, and tells when that is done.
class UiItemTransition : public Engine::Component {
public:
    Event<> OnUiItemShown, OnUiItemHidden;
    virtual void PlayShowTransition() {}
    virtual void PlayHideTransition() {}
    virtual void OnShown() { OnUiItemShown.Raise(); }
    virtual void OnHidden() { OnUiItemHidden.Raise(); }
    REFLECT(UiItemTransition, Engine::Component)
};

}  // namespace Modules::UiKit
