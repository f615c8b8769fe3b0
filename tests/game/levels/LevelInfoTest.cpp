#include "game/levels/LevelInfo.h"

#include "engine/EngineTest.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"

using namespace Mirovane;

class LevelInfoTest : public EngineTest {};

TEST_F(LevelInfoTest, ParsesLevelCodes) {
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
    EXPECT_THROW(LevelGroups("a1,,a2"), FormatError);

    LevelGroups groups("a1s,a2aa,e1af");
    EXPECT_EQ(groups.GetLevelInfo(4).LevelIndex(), 0);  // starts again after the last one
}

TEST_F(LevelInfoTest, BuiltInSequenceHasDataForEveryLevel) {
    LevelGroups groups(AbTestData().levels);
    for (int i = 0; i < groups.GetLevelsCount(); ++i) {
        const LevelInfo& info = groups.GetLevelInfoByIndex(i);
        EXPECT_TRUE(info.LevelData()) << "level " << i + 1;
        EXPECT_LT(info.LevelIndex(), Data::DataHub::Instance().Levels()->GetCount(info.LevelType()))
            << "level " << i + 1 << " isn't listed in Data_Levels.json";
    }
    EXPECT_EQ(groups.GetLevelInfo(10).LevelType(), LevelType::Boss);
    EXPECT_THROW(groups.GetLevelInfo(0), ArgumentOutOfRangeError);
}
