/*
 * Gives a graphic the override colour, or the colour it had on waking while the override is off.
 */
#include "game/ua/UaGraphicColor.h"

#include "game/ServicesHub.h"

namespace Mirovane {

void UaGraphicColor::OnWake() {
    graphic = GetComponent<Graphic>();
    // Must be read before the handler runs below, which may overwrite it.
    colorBackup = graphic->color;
    ServicesHub::Instance().UaService().Colors().OnUpdated.Add(this, &UaGraphicColor::Colors_OnUpdated);
    Colors_OnUpdated(ServicesHub::Instance().UaService().Colors());
}

void UaGraphicColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    graphic->color = colors.TryGetUaGraphicColor(color) ? color : colorBackup;
}

void UaGraphicColor::OnDestroy() {
    ServicesHub::Instance().UaService().Colors().OnUpdated.Remove(this, &UaGraphicColor::Colors_OnUpdated);
    // The graphic may have been destroyed before this component.
    if (graphic) graphic->color = colorBackup;
}

}  // namespace Mirovane
