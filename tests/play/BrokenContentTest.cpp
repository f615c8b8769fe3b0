#include "engine/base/Log.h"
#include "play/Play.h"

using namespace Engine;
using Mirovane::GameStateType;

/// A file that was cut off costs what is in it, and never the game.
class BrokenContentTest : public EngineTest {
protected:
    /// Holds, lifts and taps, whatever is on the screen, until the level is over.
    static bool PlaysOn(Play& game) {
        for (int i = 0; i < 12 && Play::State() != GameStateType::Result; ++i) {
            game.Press(Middle);
            game.Run(2.8);
            game.Release();
            game.Run(0.4);
            game.Tap(Middle);
            game.Run(0.2);
        }
        return Play::State() == GameStateType::Result;
    }
};

TEST_F(BrokenContentTest, AnotherLevelComesOrTheRestOfItIsPlayed) {
    Log::SetCapture([](const LogEntry&) {});
    for (const char* file : {"Prefabs/Levels/Default/Levels_Default_blue.json", "Prefabs/Cannons/Cannons_Star.json",
                             "Data/Grindables/Items/Data_Grindables_Items_DarkBark.json", "Data/Targets/Data_Targets.json",
                             "Prefabs/Targets/Common/Targets_Common_Target_M.json", "Materials/Levels/Floor.json",
                             "Data/Levels/Default/Data_Levels_Default_01.json"}) {
        WriteContent(file, "{");
        Play game({.frame = 1.0 / 30});
        EXPECT_TRUE(PlaysOn(game)) << file;
        std::filesystem::remove(Folder() / file);
    }
    Log::SetCapture({});
}

TEST_F(BrokenContentTest, WithoutAnyLevelTheGameSaysSoOnce) {
    int said = 0;
    Log::SetCapture([&](const LogEntry& entry) { said += entry.text.find("GameManager, late update") != std::string::npos; });
    WriteContent("Data/Levels/Data_Levels.json", "{");
    Play game;
    game.Run(1);
    EXPECT_EQ(said, 1) << "and does not try again in every frame";
    Log::SetCapture({});
}
