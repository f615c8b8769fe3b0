#pragma once
#include "ads/manager/AdvertisingManager.h"
#include "engine/EngineTest.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Button.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"

using namespace Mirovane;

/// The game's services, a bare level and the two canvases, without the game's start-up: for testing single screens.
class ScreensTest : public EngineTest {
protected:
    ScreensTest();

    template <class T>
    T* Show(ScreenType type) {
        return dynamic_cast<T*>(hub.ScreenService().ShowScreen(type));
    }
    /// Adds the current frame to the pictures.
    void TakePicture() {
        int width = 0, height = 0;
        pictures.push_back(Graphics::RenderPixels(width, height));
    }
    void SavePictures(const std::string& name);

    ServicesHub& hub = ServicesHub::Instance();

private:
    void StartAdvertising();

    Modules::Advertising::AdvertisingManager advertising;
    std::vector<std::vector<uint8_t>> pictures;
};
