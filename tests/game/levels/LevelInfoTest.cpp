/*
 * Checks how level codes become level types, indices and camera modes, that the built-in sequence
 * refers to existing data, and that faulty level files are refused when they are loaded. The last
 * test writes each faulty file itself and expects both a log message and a failed load.
 */
#include "game/levels/LevelInfo.h"

#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"

using namespace Mirovane;

class LevelInfoTest : public EngineTest {};

TEST_F(LevelInfoTest, ParsesLevelCodes) {
    // A code is a letter for the type, a number that starts at 1 and optional letters for the
    // camera. Those count like spreadsheet columns: j is 10, s is 19, aa is 27 and af is 26 + 6 =
    // 32, while no letters give 0. So "a2aa" is a default level with index 1 and camera 27.
    struct {
        const char* code;
        LevelType type;
        int index;
        int camera;
    } const cases[]{{"a1s", LevelType::Default, 0, 19}, {"a2aa", LevelType::Default, 1, 27}, {"e3af", LevelType::Mortar, 2, 32},
                    {"d2", LevelType::Minigun, 1, 0},   {"c1j", LevelType::Boss, 0, 10},     {"b5ab", LevelType::Bonus, 4, 28}};
    for (const auto& each : cases) {
        const LevelInfo info = LevelGroups::ParseLevelStringItem(each.code);
        EXPECT_EQ(info.LevelType(), each.type) << each.code;
        EXPECT_EQ(info.LevelIndex(), each.index) << each.code;
        EXPECT_EQ(static_cast<int>(info.ShootingGalleryCameraMode()), each.camera) << each.code;
    }
    // An empty item between two commas is an error and isn't skipped.
    EXPECT_THROW(LevelGroups("a1,,a2"), FormatError);

    // GetLevelInfo takes level numbers from 1, so with three codes number 4 leads back to "a1s".
    LevelGroups groups("a1s,a2aa,e1af");
    EXPECT_EQ(groups.GetLevelInfo(4).LevelIndex(), 0);  // starts again after the last one
}

TEST_F(LevelInfoTest, BuiltInSequenceHasDataForEveryLevel) {
    LevelGroups groups(AbTestData().levels);
    // GetLevelInfoByIndex counts from 0, unlike GetLevelInfo. The messages therefore print i + 1,
    // the number of the level.
    for (int i = 0; i < groups.GetLevelsCount(); ++i) {
        const LevelInfo& info = groups.GetLevelInfoByIndex(i);
        EXPECT_TRUE(info.LevelData()) << "level " << i + 1;
        EXPECT_LT(info.LevelIndex(), Data::DataHub::Instance().Levels()->GetCount(info.LevelType()))
            << "level " << i + 1 << " isn't listed in Data_Levels.json";
    }
    EXPECT_EQ(groups.GetLevelInfo(10).LevelType(), LevelType::Boss);
    // Level numbers start at 1, so 0 is refused and doesn't wrap around.
    EXPECT_THROW(groups.GetLevelInfo(0), ArgumentOutOfRangeError);
}

/// Otherwise, the game would get stuck in the middle of the level.
TEST_F(LevelInfoTest, RejectsLevelsThatCannotBeFinished) {
    // Returns the part of a JSON object that follows "class":, so it begins with the class name.
    // The test adds the braces around it.
    const auto curves = [](const char* list) {
        return fmt::format(R"("Mirovane.Data.ShotCurvesSetAssetData", "curvePathsLeftToRight": [{}])", list);
    };
    // The zones are inserted right after the last damage value, so they must be empty or start
    // with a comma. Doubled braces are literal ones for fmt.
    const auto boss = [](const char* zones, const char* grindables) {
        return fmt::format(
            R"("Mirovane.Data.BossLevelAssetData", "commonLevelData": {{ "environmentType": "BossPhone" }},
                              "extraGrindableType": "Rocket_00", "grindables": [{}],
                              "damages": {{ "Green": 1, "LightGreen1": 1, "LightGreen2": 1, "Yellow1": 1{} }})",
            grindables, zones);
    };
    // In each case the log must contain the given text. Only the first asset still loads: three
    // curves for five zones are reported but playable.
    struct {
        std::string content, log;
        bool isPlayable = false;
    } const cases[]{
        {curves(R"("Curve_Left", "Curve_Middle", "Curve_Right")"), "the angle bar has 5 zones for 3 curves", true},
        {curves(R"("Curve_Left", "Curve_Left", "Curve_Lop", "Curve_Right", "Curve_Right")"), "There is no curve"},
        {R"("Mirovane.Data.DefaultLevelAssetData")", "commonLevelData.environmentType is missing"},
        {R"("Mirovane.Data.BonusLevelAssetData", "commonLevelData": { "environmentType": "BonusKitchen" })", "grindableType is missing"},
        {R"("Mirovane.Data.ShotCurvesLevelAssetData", "commonLevelData": { "environmentType": "DefaultBlue" }, "shotCurveCorrectIndex": 5,
            "shotCurvesSet": "Data/Levels/ShotCurves/Data_Levels_ShotCurves_Set")",
         "shotCurveCorrectIndex is 5, but there are 5 curves"},
        {R"("Mirovane.Data.MortarLevelAssetData", "commonLevelData": { "environmentType": "BonusIsles" }, "grindableType": "Bolt",
            "mortarAimToRotation": { "Green": 40 })",
         "mortarAimToRotation has no value for"},
        {boss("", R"("Bolt")"), "damages has no value for Yellow2"},
        {boss(R"(, "Yellow2": 1, "Yellow3": 1)", R"("Bolt", "None")"), "grindables contains an unknown type"},
    };
    for (const auto& each : cases) {
        WriteContent("Data/Levels/Wrong.json", R"({ "class": )" + each.content + " }");
        // All cases use the same path, so without this Load could return the asset of the case
        // before.
        Resources::UnloadAll();
        // Has to come before Load, which writes the message.
        ExpectLog(each.log);
        EXPECT_EQ(Resources::Load<Asset>("Data/Levels/Wrong") != nullptr, each.isPlayable) << each.log;
    }
}
