/*
 * Closes a prize panel once: starts the cross-fade, calls onClose, then destroys the panel's
 * object.
 */
#include "game/gui/PrizePanel.h"

#include "game/gui/RoomDissolve.h"

namespace Mirovane::Gui {

void PrizePanel::Close() {
    if (Owner().IsDestroying()) return;  // a second click
    RoomDissolve::Begin();
    onClose.Call();
    Destroy(&Owner());
}

}  // namespace Mirovane::Gui
