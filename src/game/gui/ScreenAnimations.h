/*
 * Lets callers pass callbacks that take the game's own ScreenAnimations, by wrapping them in the
 * type that the base class expects.
 */
#pragma once
#include "game/base/Game.h"
#include "uikit/ScreenAnimations.h"

namespace Mirovane {

/// Shows and hides the game's screens and panels.
class ScreenAnimations final : public Modules::UiKit::ScreenAnimations {
public:
    using Callback = Delegate<void(ScreenAnimations&)>;

    void Show(const Callback& callback = {}) { Base::Show(Typed(callback)); }
    void Hide(const Callback& callback = {}) { Base::Hide(Typed(callback)); }

private:
    using Base = Modules::UiKit::ScreenAnimations;
    // The cast relies on the base class passing the same object on which Show or Hide was called.
    static Base::Callback Typed(const Callback& callback) {
        return [callback](Base& ended) { callback.Call(static_cast<ScreenAnimations&>(ended)); };
    }

    REFLECT(ScreenAnimations, Modules::UiKit::ScreenAnimations)
};

}  // namespace Mirovane
