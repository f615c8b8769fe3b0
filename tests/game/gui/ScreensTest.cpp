/*
 * Sets up what single screens need around them and writes their pictures to disk. The constructor
 * instantiates a small stage from JSON, registers the A/B test and advertising services and then
 * creates a level, whose shooting controllers it turns off. SavePictures later joins the collected
 * frames into one image.
 */
#include "game/gui/ScreensTest.h"

#include "ads/mediation/KxMoPubManager.h"
#include "framework/Services.h"
#include "game/ads/ICountryRestrictionsService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/SingleShotModeController.h"
#include "platform/abtest/AbTestService.h"

ScreensTest::ScreensTest() {
    // SavePictures relies on this size: it has 540 and 960 built in.
    Engine::Screen::SetSize(540, 960);
    // The manager is disabled but still refers to its roots and cameras by the names of the
    // children below. The GUI camera clears only the depth, so the game camera's picture stays
    // visible behind the GUI.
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
    RunFrames(1);  // until its targets are created
    // Tests raise events for shots that were never fired.
    const LevelController& level = *hub.LevelService().ActiveLevel();
    level.ShootingGalleryController()->SetEnabled(false);
    level.SingleShotModeController()->SetEnabled(false);
}

// The settings go into the same service container that Register receives, and they and the user's
// consent are in place before it is called.
void ScreensTest::StartAdvertising() {
    hub.CountryRestrictions().CreateAbTestServiceSettings("mirovane", std::make_shared<AbTestData>());
    Modules::General::Services::CreateServiceSingleton<IAdvertisingManagerSettings, AdvertisingManagerSettings>(
        hub.CountryRestrictions().CreateAdvertisingManagerSettings());
    Modules::Advertising::KxMoPubManager::SetUserConsent(true);
    advertising.Register(Modules::General::Services::Container(), [] {}, {});
    Run(1);  // until a video is available
}

// Puts the pictures side by side. A row of one picture has 540 * 4 = 2160 bytes, so with three
// pictures a sheet row has 6480 bytes, the third picture starts at byte 4320 of it, and the image
// is 1620 pixels wide. Clearing the list at the end lets a test save several sheets.
void ScreensTest::SavePictures(const std::string& name) {
    const size_t row = 540 * 4, sheetRow = row * pictures.size();
    std::vector<uint8_t> sheet(sheetRow * 960);
    // An empty picture is skipped, and its column stays zero.
    for (size_t i = 0; i < pictures.size(); ++i)
        for (size_t y = 0; y < 960 && !pictures[i].empty(); ++y) std::copy_n(&pictures[i][y * row], row, &sheet[y * sheetRow + i * row]);
    WritePng("build/pictures/" + name + ".png", static_cast<int>(sheetRow / 4), 960, sheet.data());
    pictures.clear();
}
