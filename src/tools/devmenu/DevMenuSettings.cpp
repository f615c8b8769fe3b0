/*
 * Keeps one shared event, created on first use and emptied by the reset callback.
 */
#include "tools/devmenu/DevMenuSettings.h"

namespace DevMenu {

Engine::Event<>& DevMenuSettings::OnOutlineColorChanged() {
    static auto* event = new Engine::Event<>();
    static const Engine::Statics::Reset reset{[] { event->Clear(); }};
    return *event;
}

}  // namespace DevMenu
