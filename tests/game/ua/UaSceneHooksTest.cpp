#include "engine/render/Screen.h"
#include "engine/ui/CanvasScaler.h"
#include "game/BootedGameTest.h"
#include "game/ua/UaService.h"

using namespace Engine;
using namespace Mirovane;

class UaSceneHooksTest : public BootedGameTest {
protected:
    static UaServiceImpl& Ua() { return static_cast<UaServiceImpl&>(Hub().UaService()); }
};

TEST_F(UaSceneHooksTest, WallsOfOneMaterialGetTheirColorBack) {
    WriteContent("Wall.json", R"({ "class": "Engine.Material", "colors": { "_Color": "#336699" } })");
    WriteContent("Walls.json", R"({ "children": [
        { "name": "One", "components": [{ "class": "Engine.MeshRenderer", "materials": ["Wall"] }, { "class": "Mirovane.UaWallsColor" }] },
        { "name": "Two", "components": [{ "class": "Engine.MeshRenderer", "materials": ["Wall"] }, { "class": "Mirovane.UaWallsColor" }] }] })");
    const Material& material = *Resources::Load<Material>("Wall");
    const Color own = material.GetColor(), forced(1, 0, 0);
    Ua().Colors().colorWalls.Set(true, forced);
    SceneObject* walls = Instantiate(Resources::Load<SceneObject>("Walls"));
    EXPECT_EQ(material.GetColor(), forced);
    Ua().Colors().colorWalls.Set(false, forced);
    EXPECT_EQ(material.GetColor(), own);
    Ua().Colors().colorWalls.Set(true, forced);
    Destroy(walls);
    RunFrames(1);
    EXPECT_EQ(material.GetColor(), own);
}

TEST_F(UaSceneHooksTest, ASquarePictureGoesAgain) {
    Screen::SetSize(540, 960);
    Boot();
    const auto scaler = Manager().GuiRoot()->GetComponent<CanvasScaler>();
    Ua().Camera().SetSquareCamera(true);
    EXPECT_FLOAT_EQ(Manager().GameCamera()->viewport.height, 0.5625f);
    EXPECT_EQ(scaler->referenceSize.x, scaler->referenceSize.y);
    Ua().Camera().SetSquareCamera(false);
    EXPECT_EQ(Manager().GameCamera()->viewport.height, 1);
    EXPECT_EQ(scaler->referenceSize.x, 1080);
}

TEST_F(UaSceneHooksTest, AnotherLevelBeginsAtOnce) {
    Boot();
    LevelsImpl& levels = Ua().Levels();
    const auto boss = std::find_if(levels.levels.begin(), levels.levels.end(),
                                   [](const auto& level) { return level.first.LevelType() == LevelType::Boss; });
    ASSERT_NE(boss, levels.levels.end());
    levels.levelInfoTumblerCombo.Set(true, static_cast<int>(boss - levels.levels.begin()));
    RunFrames(2);
    EXPECT_TRUE(Level()->BossModeController());
    levels.levelInfoTumblerCombo.Set(false, 0);
    RunFrames(2);
    EXPECT_FALSE(Level()->BossModeController());
}
