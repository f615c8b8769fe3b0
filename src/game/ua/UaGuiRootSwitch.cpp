/*
 * Shows or hides the interface root as the override says, once at the start and then on each
 * update.
 */
#include "game/ua/UaGuiRootSwitch.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void UaGuiRootSwitch::OnStart() {
    // Stays registered until OnDestroy.
    ServicesHub::Instance().UaService().Gui().OnUpdated.Add(this, &UaGuiRootSwitch::Gui_OnUpdated);
    Gui_OnUpdated(ServicesHub::Instance().UaService().Gui());
}
void UaGuiRootSwitch::Gui_OnUpdated(IGui& gui) { guiRoot->SetActive(gui.IsGuiEnabled()); }
void UaGuiRootSwitch::OnDestroy() { ServicesHub::Instance().UaService().Gui().OnUpdated.Remove(this, &UaGuiRootSwitch::Gui_OnUpdated); }

}  // namespace Mirovane
