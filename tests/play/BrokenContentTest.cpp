/*
 * Damages one content file at a time, plays a real game with it, and checks that the game still
 * gets past the level. The loops share an order: Damage() writes the file and unloads all
 * resources, then a new Play runs the level, and at the end the damaged file is removed so that
 * the next round has only its own fault. A capture that ignores log entries is set around these
 * loops. The last two tests look at the messages instead: one counts a repeated error, the other
 * feeds in level data that is well-formed but contradicts the rules for bosses.
 */
#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "play/Play.h"

using namespace Engine;
using Mirovane::GameStateType;
using Modules::General::CustomPrefStore;

/// If a content file is damaged, its content may be missing, but the game must continue.
class BrokenContentTest : public EngineTest {
protected:
    /// Damages a file, even if an earlier game has loaded it.
    void Damage(const std::string& file) {
        // A lone opening brace is not valid JSON, so the file exists but can't be parsed, which is
        // a different case from a missing file.
        WriteContent(file, "{");
        Engine::Resources::UnloadAll();
    }
    /// Holds, releases and taps until the level ends. False if it doesn't.
    static bool FinishesLevel(Play& game) {
        // The limit of twelve rounds makes a stuck level fail instead of hanging the test. A round
        // runs for 2.8 + 0.4 + 0.2 = 3.4 s, so the limit is reached after about 41 s of game time.
        // The state is only checked between rounds, so a level may end in the middle of one.
        for (int i = 0; i < 12 && Play::State() != GameStateType::Result; ++i) {
            game.Press(Middle);
            game.Run(2.8);
            game.Release();
            game.Run(0.4);
            game.Tap(Middle);
            game.Run(0.2);
        }
        // The loop may also have ended by its count, so the state decides.
        return Play::State() == GameStateType::Result;
    }
};

TEST_F(BrokenContentTest, LevelsStayPlayable) {
    Log::SetCapture([](const LogEntry&) {});
    for (const char* file : {"Prefabs/Levels/Default/Levels_Default_blue.json", "Prefabs/Cannons/Cannons_Star.json",
                             "Data/Grindables/Items/Data_Grindables_Items_DarkBark.json", "Data/Targets/Data_Targets.json",
                             "Prefabs/Targets/Common/Targets_Common_Target_M.json", "Materials/Levels/Floor.json",
                             "Data/Levels/Default/Data_Levels_Default_01.json"}) {
        Damage(file);
        Play game({.frame = 1.0 / 30});
        EXPECT_TRUE(FinishesLevel(game)) << file;
        // Removing the file doesn't drop what has been loaded from it. The UnloadAll() in the next
        // Damage() does that.
        std::filesystem::remove(Folder() / file);
    }
    Log::SetCapture({});
}

TEST_F(BrokenContentTest, BossesStayBeatable) {
    Log::SetCapture([](const LogEntry&) {});
    for (const char* file : {"Data/Camera/Data_Camera.json", "Prefabs/Gui/Toasts/Gui_Toasts_game.json", "Prefabs/UI/Bar.json"}) {
        SCOPED_TRACE(file);
        Damage(file);
        // Level 10 is a boss level: ImpossibleBossLevelsAreSkipped replaces the data of the first
        // boss level and starts level 10 to see the effect.
        Play game({.level = 10, .frame = 1.0 / 30});
        game.WaitForGrinding();
        game.PlayLevel();
        std::filesystem::remove(Folder() / file);
    }
    Log::SetCapture({});
}

TEST_F(BrokenContentTest, BrokenRoomsDoNotBlockNextLevel) {
    Log::SetCapture([](const LogEntry&) {});
    const std::vector<std::string> files{"Prefabs/FunFair/Decor/Bench.json",
                                         "Prefabs/FunFair/FunFair_Main.json",
                                         "Data/FunFair/Data_FunFair.json",
                                         "Animations/Awards/Boss_Safe.json",
                                         "Animations/Gui/VariantCell.json",
                                         "Animations/Prizes/NewItemPanel.json",
                                         "Prefabs/Gui/Common/Gui_Common_Button.json",
                                         "Data/Chests/Data_Chests.json",
                                         "Data/Shop/Data_Shop.json",
                                         "Prefabs/Gui/Prizes/Chest.json"};
    for (const std::string& file : files) {
        SCOPED_TRACE(file);
        Damage(file);
        Play game({.level = 2, .frame = 1.0 / 30});
        // These values are written before the level ends, so that they are in place when
        // NextLevel() passes through whatever follows the result.
        CustomPrefStore::SetInt("hammers_amount", 20);
        CustomPrefStore::SetInt("boss_safe", 1);
        CustomPrefStore::SetInt("keys_amount", 3);
        EXPECT_TRUE(FinishesLevel(game));
        game.NextLevel();
        // The game starts at level 2, so 3 or more shows that it has moved on. The default of 0
        // makes a missing value fail.
        EXPECT_GE(CustomPrefStore::GetInt("current_level", 0), 3);
        // This depends on the order of the list: the bench has to stay its first entry.
        if (file == files[0]) {
            EXPECT_TRUE(CustomPrefStore::GetBool("fun_fair_item_unlocked_Balloons_01", false)) << "only the bench is missing";
        }
        std::filesystem::remove(Folder() / file);
    }
    Log::SetCapture({});
}

TEST_F(BrokenContentTest, LogsMissingLevelListOnce) {
    int errors = 0;
    // The comparison adds 1 for a matching entry and 0 for others. The function refers to a local
    // variable, so the capture has to be reset before the test returns.
    Log::SetCapture([&](const LogEntry& entry) { errors += entry.text.find("GameManager, late update") != std::string::npos; });
    Damage("Data/Levels/Data_Levels.json");
    Play game;
    game.Run(1);
    EXPECT_EQ(errors, 1) << "it must not try again in every frame";
    Log::SetCapture({});
}

TEST_F(BrokenContentTest, ImpossibleBossLevelsAreSkipped) {
    struct Case {
        const char *place, *boss, *grindables, *log;
    };
    // Only the first entry names its type, from which the element type of the list is deduced.
    // Each case breaks one rule: a place without a boss, a boss place with a common target, no
    // objects, and eight objects where seven are the limit.
    for (const Case& each : {Case{"DefaultBlue", "Boss_Phone", R"("Bolt")", "The place is not made for a boss"},
                             {"BossPhone", "Common_Llama", R"("Bolt")", "Only bosses have titles"},
                             {"BossPhone", "Boss_Phone", "", "A boss level needs 1 to 7 objects to grind, not 0"},
                             {"BossPhone", "Boss_Phone", R"("Bolt","Bolt","Bolt","Bolt","Bolt","Bolt","Bolt","Bolt")", "not 8"}}) {
        SCOPED_TRACE(each.log);
        // Doubled braces are fmt's way to write a single one, and the three {} take place, boss
        // and grindables in that order. The last has no quotes around it because the values bring
        // their own, so an empty string gives an empty array.
        WriteContent("Data/Levels/Boss/Data_Levels_Boss_01.json",
                     fmt::format(R"({{ "class": "Mirovane.Data.BossLevelAssetData", "commonLevelData": {{ "environmentType": "{}" }},
                                       "bossTargetType": "{}", "bossHealth": 1, "grindables": [{}], "extraGrindableType": "Rocket_00",
                                       "damages": {{ "Green": 1, "LightGreen1": 1, "LightGreen2": 1, "Yellow1": 1, "Yellow2": 1,
                                                     "Yellow3": 1 }} }})",
                                 each.place, each.boss, each.grindables));
        // Without this, the level data of the previous case could still be in memory.
        Resources::UnloadAll();
        ExpectLog(each.log);
        Play game({.level = 10});
        EXPECT_TRUE(game.WaitForGrinding());
    }
}
