/*
 * Changes UA settings and checks their effect on scene objects, and for several of them that the
 * effect can be undone. Most tests boot the game, change a setting through Ua() and then inspect
 * the level, the cameras or the GUI. Some settings act at once, while others need a few frames
 * before their result can be read.
 */
#include "engine/input/Input.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/ui/CanvasScaler.h"
#include "game/BootedGameTest.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/targets/TargetDef.h"
#include "game/ua/UaAimOffset.h"
#include "game/ua/UaService.h"
#include "game/ua/UaTapPositionsPresenter.h"

using namespace Engine;
using namespace Mirovane;

class UaSceneHooksTest : public BootedGameTest {
protected:
    // The cast isn't checked at run time, so it relies on the hub holding a UaServiceImpl.
    static UaServiceImpl& Ua() { return static_cast<UaServiceImpl&>(Hub().UaService()); }
};

// Both walls use one material, so the colour to restore is the one from before either wall changed
// it. If the second wall remembered the forced red as its original, #336699 would be lost.
TEST_F(UaSceneHooksTest, WallsWithSharedMaterialRestoreColor) {
    WriteContent("Wall.json", R"({ "class": "Engine.Material", "colors": { "_Color": "#336699" } })");
    WriteContent("Walls.json", R"({ "children": [
        { "name": "One", "components": [{ "class": "Engine.MeshRenderer", "materials": ["Wall"] }, { "class": "Mirovane.UaWallsColor" }] },
        { "name": "Two", "components": [{ "class": "Engine.MeshRenderer", "materials": ["Wall"] }, { "class": "Mirovane.UaWallsColor" }] }] })");
    const Material& material = *Resources::Load<Material>("Wall");
    const Color original = material.GetColor(), forced(1, 0, 0);
    Ua().Colors().colorWalls.Set(true, forced);
    SceneObject* walls = Instantiate(Resources::Load<SceneObject>("Walls"));
    EXPECT_EQ(material.GetColor(), forced);
    Ua().Colors().colorWalls.Set(false, forced);
    EXPECT_EQ(material.GetColor(), original);
    Ua().Colors().colorWalls.Set(true, forced);
    Destroy(walls);
    // Destroy takes effect with the next frame, and the material has to be restored although the
    // override is still on.
    RunFrames(1);
    EXPECT_EQ(material.GetColor(), original);
}

/// Colour schemes, hit targets and the override for walls all change the same colour.
TEST_F(UaSceneHooksTest, ForcedWallColorWins) {
    Boot();
    const auto* wall = Level()->GetTransform().Find("Walls")->GetComponent<MeshRenderer>();
    Material& scheme = *Resources::Load<Material>("Materials/Levels/Wall");
    // Runs the game before reading, so that changes made since the last call have reached the
    // wall. The material is fetched again on each call in case the renderer has been given another
    // one.
    const auto shownColor = [&] {
        Run(1);
        return wall->SharedMaterial()->GetColor();
    };
    const Color original = shownColor(), pink = Color::Hex(0xF272B6), mint = Color::Hex(0x2EC7A0), forced(1, 0, 0);
    TargetDef* target = SceneObject::Create("Target")->AddComponent<TargetDef>();
    target->Initialize(0, TargetType::None, 1, false, 0, Color::Hex(0xFFB067));
    // Raises the damage event directly, so no shot has to be aimed at the target.
    const auto hit = [&] { Hub().GameEventService().ShootEvents().DamageTarget({.TargetDef = target}); };

    // Without the override the latest change wins: pink from the scheme, then the colour of the
    // hit target, then mint from the scheme again.
    scheme.SetColor("_Paint", pink);
    EXPECT_EQ(shownColor(), pink);
    hit();
    EXPECT_EQ(shownColor(), *target->LevelColor());
    scheme.SetColor("_Paint", mint);
    EXPECT_EQ(shownColor(), mint);
    hit();
    Ua().Colors().colorWalls.Set(true, forced);
    EXPECT_EQ(shownColor(), forced);
    // While the override is on, neither a hit nor a new scheme colour may show.
    hit();
    EXPECT_EQ(shownColor(), forced);
    scheme.SetColor("_Paint", pink);
    EXPECT_EQ(shownColor(), forced);
    Ua().Colors().colorWalls.Set(false, forced);
    // The pink was set while the override hid it. Showing mint or the target's colour here would
    // mean that the change had been missed.
    EXPECT_EQ(shownColor(), pink);
    // A clear "_Paint" stands for no scheme colour, so the wall returns to its own.
    scheme.SetColor("_Paint", Clear);
    EXPECT_EQ(shownColor(), original);
}

TEST_F(UaSceneHooksTest, SquareCameraCanBeReverted) {
    Screen::SetSize(540, 960);
    Boot();
    const auto scaler = Manager().GuiRoot()->GetComponent<CanvasScaler>();
    Ua().Camera().SetSquareCamera(true);
    // The square is as high as the window is wide: 540 / 960 = 0.5625, and after the resize below
    // 540 / 720 = 0.75.
    EXPECT_FLOAT_EQ(Manager().GameCamera()->viewport.height, 0.5625f);
    EXPECT_EQ(scaler->referenceSize.x, scaler->referenceSize.y);
    // The room is created after the switch, so its camera has to pick up the setting by itself.
    const SceneObject* room = Instantiate(Resources::Load<SceneObject>("Prefabs/Gui/Rooms/Room"), &Manager().GuiRoot()->GetTransform());
    EXPECT_FLOAT_EQ(room->GetComponentInChildren<Camera>()->viewport.height, 0.5625f) << "rooms have their own camera";
    Screen::SetSize(540, 720);
    EXPECT_FLOAT_EQ(Manager().GameCamera()->viewport.height, 0.75f) << "follows the size of the window";
    Ua().Camera().SetSquareCamera(false);
    EXPECT_EQ(Manager().GameCamera()->viewport.height, 1);
    EXPECT_EQ(scaler->referenceSize.x, 1080);

    Ua().Camera().SetSquareCamera(true);
    Ua().Gui().SetGuiEnabled(false);  // disables its camera
    // The revert has to reach the GUI camera even while it is disabled, or it would come back with
    // the square viewport.
    Ua().Camera().SetSquareCamera(false);
    Ua().Gui().SetGuiEnabled(true);
    EXPECT_EQ(Manager().GuiCamera()->viewport.height, 1);

    Screen::SetSize(880, 600);
    Ua().Camera().SetSquareCamera(true);
    // At 880 by 600 the width exceeds the height, so the viewport stays at full height instead of
    // growing to 880 / 600.
    EXPECT_EQ(Manager().GameCamera()->viewport.height, 1) << "a square would be cut off at the top";
}

TEST_F(UaSceneHooksTest, AimOffsetAppliesToNewScreens) {
    Boot();
    // The offset is set before the screen exists, so the screen has to read the stored value when
    // it appears.
    Ua().ShootingGallery().SetAimOffset(300);
    Enter(GameStateType::ShootingGallery);
    EXPECT_EQ(Scene::FindComponents<UaAimOffset>().at(0)->GetTransform().Find("Aim")->LocalPosition(), Vector3(0, 300, 0));
}

TEST_F(UaSceneHooksTest, TapMarkerIsUnderTheFinger) {
    Screen::SetSize(540, 960);
    Boot();
    SceneObject::Create("Taps")->AddComponent<UaTapPositionsPresenter>();
    // Searches again on each call, because the marker comes and goes with the touch. The result is
    // null when there is none.
    const auto cross = [] { return Manager().GuiRoot()->GetTransform().Find("Ua_cross"); };
    // The square viewport changes how screen points map to the GUI, so the marker is checked with
    // and without it.
    for (const bool isSquare : {false, true}) {
        Ua().Camera().SetSquareCamera(isSquare);
        const Vector2 finger(160, 290);
        Input::Press(finger);
        RunFrames(2);
        ASSERT_TRUE(cross());
        // Projects the marker back to the screen and allows less than one pixel of rounding.
        EXPECT_LT(glm::distance(Vector2(Manager().GuiCamera()->WorldToScreen(cross()->Position())), finger), 1);
        Input::Release();
        RunFrames(2);
        EXPECT_FALSE(cross());
    }
}

TEST_F(UaSceneHooksTest, SelectedLevelStartsImmediately) {
    Boot();
    LevelsImpl& levels = Ua().Levels();
    const auto boss = std::find_if(levels.levels.begin(), levels.levels.end(),
                                   [](const auto& level) { return level.first.LevelType() == LevelType::Boss; });
    ASSERT_NE(boss, levels.levels.end());
    // A replaced target keeps its id, but its object is inactive.
    const auto isFirstTargetOriginal = [] {
        return Level()->ShootingGalleryController()->TargetsInfo()->GetTargetById(0)->Owner().IsActive();
    };
    Ua().ShootingGallery().SetTarget(0, TargetType::Common_Llama);
    EXPECT_FALSE(isFirstTargetOriginal());
    // The combo takes the position of the level in the list. No further call is needed to restart
    // with the boss level.
    levels.levelInfoTumblerCombo.Set(true, static_cast<int>(boss - levels.levels.begin()));
    RunFrames(2);
    EXPECT_TRUE(Level()->BossModeController());
    // The llama is still selected for target 0 here, so this shows that boss levels ignore the
    // choice.
    EXPECT_TRUE(isFirstTargetOriginal()) << "bosses aren't replaced";
    levels.levelInfoTumblerCombo.Set(false, 0);
    RunFrames(2);
    EXPECT_FALSE(Level()->BossModeController());
}
