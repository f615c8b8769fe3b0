/*
 * Declares a dot with two states, each with its own sprite; SetState keeps the stored state and
 * the icon in step.
 */
#pragma once
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Mirovane {

enum class PageDotState { Inactive, Active };
REFLECT_ENUM(PageDotState, Inactive, Active)

/// The indicator for one page.
class PageDot final : public Component {
public:
    PageDotState State() const { return currentState; }
    void SetState(PageDotState state);

protected:
    // The initial value of currentState doesn't touch the icon, so the sprite is set here.
    void OnWake() override { SetState(PageDotState::Inactive); }

private:
    Ref<Image> icon;
    Ref<Sprite> activeStateIcon, inactiveStateIcon;
    PageDotState currentState = PageDotState::Inactive;
    REFLECT(PageDot, Component, icon, activeStateIcon, inactiveStateIcon)
};

}  // namespace Mirovane
