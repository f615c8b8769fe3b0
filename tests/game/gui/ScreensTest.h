#pragma once
#include "engine/EngineTest.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Button.h"
#include "ads/mediation/KxMoPubManager.h"
#include "framework/Services.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/ads/CountryRestrictionsService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/SingleShotModeController.h"
#include "platform/abtest/AbTestService.h"

using namespace Mirovane;

/// The game's services, a bare level and the two canvases, without the game's own start: for one screen
/// at a time.
class ScreensTest : public EngineTest {
protected:
    ScreensTest() {
        Engine::Screen::SetSize(540, 960);
        WriteContent("Stage.json", R"({
          "components": [{ "class": "Mirovane.GameManager", "enabled": false, "gameRoot": "Game", "guiRoot": "Gui", "lateGuiRoot": "LateGui",
                           "gameCamera": "Camera", "guiCamera": "GuiCamera", "loaderScreen": "Loader" }],
          "children": [
            { "name": "Game" }, { "name": "Sun", "rotation": [42, -62, 0], "components": [{ "class": "Engine.Light" }] },
            { "name": "Camera", "components": [{ "class": "Engine.Camera", "backgroundColor": "#55AEF2" }] },
            { "name": "GuiCamera", "components": [{ "class": "Engine.Camera", "depth": 10, "clearMode": "Depth", "layerMask": 32 }] },
            { "name": "Gui", "layer": "UI", "rect": {}, "components": [{ "class": "Engine.Canvas", "camera": "GuiCamera" }, { "class": "Engine.CanvasScaler" }] },
            { "name": "LateGui", "layer": "UI", "rect": {}, "components": [{ "class": "Engine.Canvas", "camera": "GuiCamera", "sortingOrder": 100 }, { "class": "Engine.CanvasScaler" }] },
            { "name": "Loader", "extends": "Prefabs/Gui/Gui_Loader" }]
        })");
        Instantiate(Resources::Load<SceneObject>("Stage"));
        const auto abTests = std::make_shared<AbTest::AbTestService>();
        abTests->SetTestsData({std::make_shared<AbTestData>()});
        Modules::General::Services::CreateServiceSingleton<IAbTestService, AbTest::AbTestService>(abTests);
        StartAdvertising();
        hub.LevelService().CreateLevel();
        RunFrames(1);  // until its targets stand
        // The tests tell of shots that nobody has fired.
        const LevelController& level = *hub.LevelService().ActiveLevel();
        level.ShootingGalleryController()->SetEnabled(false);
        level.SingleShotModeController()->SetEnabled(false);
    }

    template <class T>
    T* Show(ScreenType type) {
        return dynamic_cast<T*>(hub.ScreenService().ShowScreen(type));
    }
    /// Puts the present frame beside those taken before.
    void TakePicture() {
        int width = 0, height = 0;
        pictures.push_back(Graphics::Picture(width, height));
    }
    void SavePictures(const std::string& name) {
        const size_t row = 540 * 4, sheetRow = row * pictures.size();
        std::vector<uint8_t> sheet(sheetRow * 960);
        for (size_t i = 0; i < pictures.size(); ++i)
            for (size_t y = 0; y < 960 && !pictures[i].empty(); ++y)
                std::copy_n(&pictures[i][y * row], row, &sheet[y * sheetRow + i * row]);
        WritePng("build/pictures/" + name + ".png", static_cast<int>(sheetRow / 4), 960, sheet.data());
        pictures.clear();
    }

    ServicesHub& hub = ServicesHub::Instance();

private:
    void StartAdvertising() {
        hub.CountryRestrictions().CreateAbTestServiceSettings("mirovane", std::make_shared<AbTestData>());
        Modules::General::Services::CreateServiceSingleton<IAdvertisingManagerSettings, AdvertisingManagerSettings>(
            hub.CountryRestrictions().CreateAdvertisingManagerSettings());
        Modules::Advertising::KxMoPubManager::SetUserConsent(true);
        advertising.Register(Modules::General::Services::Container(), [] {}, {});
        Run(1);  // until a video is there
    }

    Modules::Advertising::AdvertisingManager advertising;
    std::vector<std::vector<uint8_t>> pictures;
};
