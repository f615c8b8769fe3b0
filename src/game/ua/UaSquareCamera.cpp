/*
 * Reduces the viewport height of a camera to the screen's width while the square mode is on, and
 * recalculates it when the camera overrides or the screen size change.
 */
#include "game/ua/UaSquareCamera.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"

namespace Mirovane {

void UaSquareCamera::Setup() {
    GameManager& manager = *GameManager::Instance();
    manager.GameCamera()->Owner().AddComponent<UaSquareCamera>();
    manager.GuiCamera()->Owner().AddComponent<UaSquareCamera>();
}

void UaSquareCamera::OnEnable() {
    Listen(ServicesHub::Instance().UaService().Camera().OnUpdated, &UaSquareCamera::Camera_OnUpdated);
    // The height is a fraction of the screen, so the same square needs another value after a
    // resize.
    Listen(Screen::Resized(), &UaSquareCamera::Refresh);
    Refresh();
}

void UaSquareCamera::Refresh() { Camera_OnUpdated(ServicesHub::Instance().UaService().Camera()); }

void UaSquareCamera::Camera_OnUpdated(ICamera& camera) {
    // On a screen of 1080 x 1920 this is 0.5625, which gives a height of 1080 pixels. On 1920 x
    // 1080 it is about 1.78, and the limit of 1 keeps the full height.
    const float square = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    GetComponent<Engine::Camera>()->viewport = {0, 0, 1, camera.IsSquare() ? std::min(square, 1.0f) : 1};
}

}  // namespace Mirovane
