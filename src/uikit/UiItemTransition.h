#pragma once
#include "engine/scene/Component.h"

namespace Modules::UiKit {

using Engine::Event;

/// Shows and hides an item without an animator, and reports when that has finished.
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
