/*
 * Applies one of two configured looks to a tab button, remembering the state so that it can be
 * reapplied.
 */
#include "game/shop/ShopTabButtonHandler.h"

namespace Mirovane {

void ShopTabButtonHandler::SetState(ShopTabButtonState state) {
    currentState = state;
    const ShopTabButtonSettings& settings = state == ShopTabButtonState::Active ? activeStateSettings : inactiveStateSettings;
    background->sprite = settings.background;
    icon->sprite = settings.icon;
}

}  // namespace Mirovane
