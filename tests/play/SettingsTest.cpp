/*
 * Switches vibration and music off in the settings popup, ends the game and starts a second one on
 * the same data folder, then checks that the popup and the services agree on the saved choices.
 * The helper starts each game and leaves the popup open, so its rows can be tapped or looked up at
 * once.
 */
#include "game/ServicesHub.h"
#include "game/base/VibrationService.h"
#include "game/sound/SoundsService.h"
#include "play/Play.h"

using namespace Mirovane;

class SettingsPlayTest : public EngineTest {
protected:
    static constexpr const char* Switches = "Gui_Popups_Settings/Panel/Row";

    /// Starts the game, always with the same save, and opens the settings.
    std::unique_ptr<Play> StartWithSettings() {
        auto game = std::make_unique<Play>(Play::Options{.level = 2, .dataFolder = Folder() / "player"});
        game->WaitForGrinding();
        game->Run(0.5);
        EXPECT_TRUE(game->TapObject("Gui_Screens_Grinding/MenuLeft/Settings"));
        game->Run(0.6);
        return game;
    }
};

TEST_F(SettingsPlayTest, SettingsSurviveRestart) {
    auto game = StartWithSettings();
    for (const char* button : {"Vibration", "Music"}) EXPECT_TRUE(game->TapObject(fmt::format("{}/{}", Switches, button)));
    // Ends the first game before the next line, whose right side would otherwise build the second
    // one while the first still runs.
    game.reset();

    game = StartWithSettings();
    for (const char* shown : {"Vibration/Off", "Music/Off", "Sound/On"}) EXPECT_TRUE(Play::Find(fmt::format("{}/{}", Switches, shown)));
    EXPECT_TRUE(ServicesHub::Instance().VibrationService().IsVibrationDisabled());
    EXPECT_FALSE(ServicesHub::Instance().Sounds().IsMusicEnabled());
    EXPECT_TRUE(ServicesHub::Instance().Sounds().IsSoundEnabled());
}
