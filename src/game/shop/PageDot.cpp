/*
 * Stores the state of a dot and shows the matching sprite.
 */
#include "game/shop/PageDot.h"

namespace Mirovane {

void PageDot::SetState(PageDotState state) {
    currentState = state;
    icon->sprite = state == PageDotState::Active ? activeStateIcon : inactiveStateIcon;
}

}  // namespace Mirovane
