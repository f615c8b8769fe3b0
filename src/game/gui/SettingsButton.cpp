/*
 * Looks up the screen service on waking, ahead of any click.
 */
#include "game/gui/SettingsButton.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void SettingsButton::OnWake() { screenService = &ServicesHub::Instance().ScreenService(); }

}  // namespace Mirovane
