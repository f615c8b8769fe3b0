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
    // Called when it has finished; an animator's clips may call them, too.
    virtual void OnShown() { OnUiItemShown.Raise(); }
    virtual void OnHidden() { OnUiItemHidden.Raise(); }
    REFLECT_METHODS(OnShown, OnHidden)
    REFLECT(UiItemTransition, Engine::Component)
};

}  // namespace Modules::UiKit
