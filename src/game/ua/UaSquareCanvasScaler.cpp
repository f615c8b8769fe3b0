/*
 * Makes the reference size of a canvas square while the camera is, by setting its width to its
 * height, and puts the original width back afterwards.
 */
#include "game/ua/UaSquareCanvasScaler.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"

namespace Mirovane {

void UaSquareCanvasScaler::Setup() {
    GameManager& manager = *GameManager::Instance();
    manager.GuiRoot()->Owner().AddComponent<UaSquareCanvasScaler>();
    manager.LateGuiRoot()->Owner().AddComponent<UaSquareCanvasScaler>();
}

void UaSquareCanvasScaler::OnWake() {
    targetScaler = GetComponent<CanvasScaler>();
    // Must be read before the first change, because it is the only record of the original width.
    widthBackup = targetScaler->referenceSize.x;
}

void UaSquareCanvasScaler::OnEnable() {
    Listen(ServicesHub::Instance().UaService().Camera().OnUpdated, &UaSquareCanvasScaler::Camera_OnUpdated);
    // Without the square mode there is nothing to do here, since the width is still the original
    // one, either untouched or restored by OnDisable.
    if (ServicesHub::Instance().UaService().Camera().IsSquare()) Camera_OnUpdated(ServicesHub::Instance().UaService().Camera());
}

void UaSquareCanvasScaler::OnDisable() { targetScaler->referenceSize.x = widthBackup; }

void UaSquareCanvasScaler::Camera_OnUpdated(ICamera& camera) {
    targetScaler->referenceSize.x = camera.IsSquare() ? targetScaler->referenceSize.y : widthBackup;
}

}  // namespace Mirovane
