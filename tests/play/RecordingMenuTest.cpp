/*
 * Operates the developers' recording menu through simulated keys and taps, and checks that its
 * settings reach the game, survive a restart and can be undone. Open and Close switch the menu
 * with keys, Tap and Write handle single controls, and Use picks the right gesture for a type of
 * widget. Stored reads the saved settings and Describe sums up the visible level, so two states
 * can be compared. Some tests skip the menu and set values directly on the services behind it.
 * Game time stands still while the menu is open, so effects in the level are mostly checked after
 * closing it.
 */
#include <unistd.h>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/store/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "game/GameManager.h"
#include "game/levels/LevelService.h"
#include "game/targets/TargetDef.h"
#include "game/ua/UaService.h"
#include "play/Play.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DevContent.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/Vector3View.h"
#include "tools/recording/CameraUtilitiesView.h"
#include "tools/recording/ColorSchemeView.h"

using namespace Engine;
using namespace Mirovane;
using namespace UaMenu::V2;

/// Uses the recording menu with a simulated finger.
class RecordingMenuTest : public EngineTest {
protected:
    // Tabs are numbered from 0 to 5. A new tab isn't covered by the loops until this is raised.
    static constexpr int TabCount = 6;

    // The first call also creates the menu, which is why its existence is checked before
    // Instance() is used.
    static void Open(Play& game) {
        Input::KeyDown("F10");
        Input::KeyUp("F10");
        game.Run(0.3);
        ASSERT_TRUE(DevContent::Exists() && DevContent::Instance()->IsActive());
    }
    // Closing only deactivates the menu; the instance stays and can be opened again.
    static void Close(Play& game) {
        Input::KeyDown("Escape");
        Input::KeyUp("Escape");
        game.Run(0.3);
        ASSERT_FALSE(DevContent::Instance()->IsActive());
    }
    /// The saved values, without the menu's own transparency, which always starts at 0.
    static Json Stored() {
        // The file has to exist already, so the tests open and close the menu before they call
        // this.
        Json json = ParseJson(Files::ReadText(DevContent::GetUaDataPath()).value());
        json.erase("transparency_slider");
        return json;
    }

    // The anchor is a fraction of the part's rectangle: {0.5, 0.5} is its centre, {0.6, 0.5} a
    // little to the right of it. The point goes from there through the canvas's camera to screen
    // pixels.
    static void Tap(Play& game, const Transform* part, const Vector2& anchor = {0.5f, 0.5f}) {
        const auto& rect = dynamic_cast<const RectTransform&>(*part);
        const Camera* view = rect.Owner().GetComponentInParent<Canvas>()->ViewCamera();
        const Vector2 point = rect.Rect().Min() + rect.Rect().Size() * anchor;
        // A function rather than a value, because scrolling moves the part and its position must
        // be worked out again.
        const auto position = [&] { return Vector2(view->WorldToScreen(rect.TransformPoint(Vector3(point, 0)))); };
        // Scroll down to it if necessary.
        auto* list = rect.Owner().GetComponentInParent<ScrollView>();
        // Parts in the lowest 3 % of the screen count as out of reach, which is below 28.8 pixels
        // at a height of 960. The list runs from 1 at the top to 0 at the bottom, so 20 steps of
        // 0.05 cover it and the limit of 50 is never the first to stop the loop.
        const float lowest = 0.03f * static_cast<float>(Screen::Height());
        for (int i = 0; i < 50 && list && position().y < lowest && list->VerticalPosition() > 0; ++i) {
            list->SetVerticalPosition(std::max(0.0f, list->VerticalPosition() - 0.05f));
            game.Step();
        }
        // Taps are given as fractions of the screen, not in pixels.
        game.Tap(position() / Vector2(Screen::Width(), Screen::Height()));
        game.Step(2);
    }
    // Removes the old text with four backspaces, so it must not be longer than four characters.
    // Return then finishes the input.
    static void Write(Play& game, const Transform* field, const std::string& text) {
        Tap(game, field);
        for (int i = 0; i < 4; ++i) {
            Input::KeyDown("Backspace");
            Input::KeyUp("Backspace");
            game.Step(2);
        }
        Input::Type(text);
        game.Step();
        Input::KeyDown("Return");
        Input::KeyUp("Return");
        game.Step(2);
    }

    /// Changes the widget's value.
    static void Use(Play& game, WidgetView& view) {
        // Paths are relative to the widget. The type checks below are independent of each other,
        // and a widget that matches none of them is left alone.
        const auto part = [&](const char* path) { return view.GetTransform().Find(path); };
        if (dynamic_cast<TumblerView*>(&view)) Tap(game, part("Switch"));
        if (dynamic_cast<SliderView*>(&view)) Tap(game, part("Slider"), {0.6f, 0.5f});  // the middle may be its value already
        if (dynamic_cast<InputView*>(&view)) Write(game, part("Box"), "2");
        if (dynamic_cast<Vector3View*>(&view)) Write(game, part("Fields/Y"), "0.5");
        // Takes the second entry, as the first may be the current one. With fewer than two there
        // is nothing else to choose, and a second tap on the box closes the list again.
        if (dynamic_cast<DropdownView*>(&view)) {
            Tap(game, part("Box"));
            const auto items = part("Box/List/View/Content")->Owner().GetComponentsInChildren<Button>();
            if (items.size() > 1) Tap(game, &items[1]->GetTransform());
            else Tap(game, part("Box"));
        }
        // The head opens the editor and, after a swatch is chosen, closes it again so that it
        // isn't in the way of the next widget.
        if (dynamic_cast<ColorView*>(&view)) {
            Tap(game, part("Head"));
            Tap(game, part("Editor/Swatches/S3"));
            Tap(game, part("Head"));
        }
    }
    static void UseEverything(Play& game) {
        for (int tab = 0; tab < TabCount; ++tab) {
            Tabs::TabsWidget& tabs = DevContent::Instance()->TabsView();
            tabs.SelectTab(tab);
            game.Step(2);
            for (WidgetView* view : tabs.GetTabContainer(tab)->Owner().GetComponentsInChildren<WidgetView>()) {
                // Checked right before each use and not when the list is made, since widgets can
                // be hidden.
                if (view->Owner().IsActiveInHierarchy()) Use(game, *view);
                game.TapObject("DevMenu/Popup/Panel/Ok");  // closes the message that some widgets open
            }
        }
    }

    /// Describes what a level looks like.
    static std::string Describe() {
        // Two levels that look alike must give the same text, so it contains rounded numbers and
        // leaves out whatever is random.
        const GameManager& manager = *GameManager::Instance();
        const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
        std::string text = fmt::format("{} {}\n", EnumName(level.LevelInfo().LevelType()), level.LevelInfo().LevelIndex());
        for (const Camera* camera : {manager.GameCamera(), manager.GuiCamera()})
            text += fmt::format("camera {:.3f} {:.2f}\n", camera->fieldOfView, camera->viewport.height);
        // The set sorts the lines and drops duplicates, so neither the order of the renderers nor
        // the number of equal tiles matters.
        std::set<std::string> colors;
        for (const auto* renderer : level.Owner().GetComponentsInChildren<MeshRenderer>()) {
            // Walks up through all parents, because a mesh may be nested deep below one of the two
            // excluded objects.
            bool isScenery = true;  // targets and judges are random
            for (const Transform* at = &renderer->GetTransform(); at; at = at->Parent())
                isScenery = isScenery && at->Owner().Name() != "Targets" && at->Owner().Name() != "Judges";
            if (!isScenery || !renderer->SharedMaterial()) continue;
            const Color color = renderer->SharedMaterial()->GetColor();
            colors.insert(fmt::format("{} {:.2f} {:.2f} {:.2f}\n", renderer->Owner().Name(), color.r, color.g, color.b));
        }
        for (const std::string& each : colors) text += each;
        return text;
    }
};

TEST_F(RecordingMenuTest, PausesGameWhileOpen) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    EXPECT_FALSE(DevContent::Exists());  // only created when it is opened
    Open(game);
    EXPECT_EQ(Time::Scale(), 0);
    IGui& gui = ServicesHub::Instance().UaService().Gui();
    EXPECT_TRUE(gui.IsUaPanelActive());
    for (int tab = 0; tab < TabCount; ++tab) {
        DevContent::Instance()->TabsView().SelectTab(tab);
        game.Run(0.1);
        game.SavePicture("recording_" + std::to_string(tab));
    }
    // A point near the top edge, in the middle. The topmost graphic there has to belong to the
    // menu, or touches would reach the game behind it.
    const Graphic* outside = Canvas::HitTest(Vector2(Screen::Width(), Screen::Height()) * Vector2(0.5f, 0.95f));
    EXPECT_TRUE(outside && outside->GetTransform().IsChildOf(&DevContent::Instance()->GetTransform())) << "the menu must block touches";
    // A new level must not set the time running again while the menu is still open.
    GameManager::Instance()->RequestGameState(GameStateType::Reset);
    game.Step(3);
    EXPECT_EQ(Time::Scale(), 0) << "also in the new level";
    // Hides the menu through the service instead of the key, which must let time continue as well.
    gui.HideUaPanel();
    EXPECT_FALSE(gui.IsUaPanelActive());
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(RecordingMenuTest, RestoresAndRevertsSettings) {
    // The process ID keeps test runs that happen at the same time from sharing a folder.
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("mirovane_recording_{}", ::getpid());
    Json original, changed;
    std::string level;
    {
        // Lives in its own block so that this game has ended before the second one starts with the
        // same folder.
        Play game({.dataFolder = folder, .developer = true});
        ASSERT_TRUE(game.WaitForGrinding());
        level = Describe();
        Open(game);
        // Opening and closing the menu without touching anything saves the default values, which
        // serve as the reference.
        Close(game);
        original = Stored();
        Open(game);
        UseEverything(game);
        game.SavePicture("recording_used");
        Close(game);
        changed = Stored();
        // Entries that aren't objects are skipped. If an entry is missing from the changed values,
        // operator[] adds it as null, so the comparison with the second game's file would then
        // fail.
        for (const auto& [id, entry] : original.items())
            EXPECT_TRUE(!entry.is_object() || entry != changed[id]) << entry.dump() << " hasn't changed";
        game.Run(1);
        game.SavePicture("recording_changed");
    }
    Play game({.dataFolder = folder, .developer = true});
    game.Run(3);
    // Compared before the menu is opened, so the settings must have been applied at the start of
    // the game.
    EXPECT_NE(Describe(), level);
    Open(game);
    Close(game);
    // Opening and closing saves again; values lost or altered while loading would show up here.
    EXPECT_EQ(Stored(), changed);

    // Puts the defaults back while the game is running. LoadData must apply them to the current
    // level, which then has to look as it did at the very beginning.
    Files::WriteText(DevContent::GetUaDataPath(), original.dump());
    DevContent::Instance()->LoadData();
    game.Run(3);
    EXPECT_EQ(Describe(), level);
    game.SavePicture("recording_restored");
    std::filesystem::remove_all(folder);
}

TEST_F(RecordingMenuTest, ButtonsWork) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    Open(game);
    // Finds a button by its exact label and taps the first match. If there is none, the test is
    // marked as failed but continues.
    const auto press = [&](int tab, const std::string& text) {
        Tabs::TabsWidget& tabs = DevContent::Instance()->TabsView();
        tabs.SelectTab(tab);
        game.Step(2);
        for (Button* each : tabs.GetTabContainer(tab)->Owner().GetComponentsInChildren<Button>()) {
            const auto* label = each->GetComponentInChildren<Label>();
            if (label && label->text == text) return Tap(game, &each->GetTransform());
        }
        ADD_FAILURE() << "There is no " << text;
    };
    ICurrencyService& currency = ServicesHub::Instance().CurrencyService();
    const auto money = currency.GetMoney();
    // With 10 keys beforehand, the check tells setting from adding: the button must leave 3 keys,
    // not 13. The money button, on the other hand, adds to what is there.
    currency.EarnKeys(10);
    press(0, "Получить 3 ключа");
    press(0, "Добавить 1000000 денег");
    EXPECT_EQ(currency.GetKeys(), 3);
    EXPECT_EQ(currency.GetMoney(), money + 1000000);

    press(1, "Найти");
    const Transform& cameras = Scene::FindComponents<CameraUtilitiesView>().at(0)->GetTransform();
    // It's unknown which of the cameras with the same name was chosen, so the sum over all of them
    // shows whether one has changed.
    const auto fieldsOfView = [] {
        float sum = 0;
        for (const Camera* each : Scene::FindComponents<Camera>()) sum += each->fieldOfView;
        return sum;
    };
    const float before = fieldsOfView();
    Tap(game, cameras.Find("CameraDropdown/Box"));
    press(1, "Camera");  // several cameras have that name
    Tap(game, cameras.Find("CameraSize/Slider"));
    EXPECT_NE(fieldsOfView(), before);
    game.SavePicture("recording_cameras");

    press(0, "Сохранить");
    press(0, "Загрузить");
    press(0, "Выиграть уровень");
    // The result only comes after the menu is closed, because time stands still until then.
    Close(game);
    EXPECT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::Result; }));
    Open(game);
    press(0, "Сбросить уровень");
    Close(game);
    EXPECT_TRUE(game.WaitForGrinding());

    Open(game);
    press(0, "Сбросить данные");
    Close(game);
    Program::SetMinimised(true);  // schedules reminders, which logged an error without the first launch's date
    Program::SetMinimised(false);
    game.Run(0.1);
}

TEST_F(RecordingMenuTest, NewScreensUseChangedColors) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    Open(game);
    // The tab is selected before its view is looked up in the scene.
    DevContent::Instance()->TabsView().SelectTab(2);
    const Color red(1, 0, 0);
    Scene::FindComponents<ColorSchemeView>().at(0)->ColorSchemes().at(0).SetColor(0, "hud.0", red);
    Close(game);
    // The reset builds the level's screens anew, and the new label has to take the changed colour.
    GameManager::Instance()->RequestGameState(GameStateType::Reset);
    game.Run(1);
    EXPECT_EQ(Play::Find("Hold/Label")->GetComponent<Label>()->color, red);
}

TEST_F(RecordingMenuTest, FloorColorReachesTiles) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    Open(game);
    DevContent::Instance()->TabsView().SelectTab(2);
    Scene::FindComponents<ColorSchemeView>().at(0)->ColorSchemes().at(0).SetColor(0, "floor.0", Color(0, 0, 1));
    auto& levels = dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Levels();
    // Each entry is a pair of level info and name. The selector expects the position in this list,
    // so the name is turned into an index.
    const auto kitchen = std::ranges::find(levels.levels, "Data_Levels_Bonus_02", [](const auto& each) { return each.second; });
    levels.levelInfoTumblerCombo.Set(true, static_cast<int>(kitchen - levels.levels.begin()));
    Close(game);
    ASSERT_TRUE(game.WaitForGrinding());
    game.SavePicture("recording_kitchen");
    int width, height;
    const std::vector<uint8_t> picture = Graphics::RenderPixels(width, height);
    // Pixels have four bytes, with red at 0 and blue at 2, and the first pixel is a corner. With a
    // red of 60, for example, blue must be at least 121. A ratio allows for the lighting.
    EXPECT_GT(picture[2], 2 * picture[0]) << "the corner of the screen shows the floor";
}

TEST_F(RecordingMenuTest, AimZonesStayVisibleInAnyColor) {
    Play game({.developer = true});
    // Black is the hardest case: a zone that simply took this colour would disappear.
    dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Colors().graphic.Set(true, Black);
    game.Grind();
    ASSERT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; }));
    game.Run(2);
    const auto& bar = dynamic_cast<const RectTransform&>(Play::Find("Gui_Screens_ShootingGallery/Aim/Power")->GetTransform());
    // A point 40 units below the bar's upper edge, which lies inside a zone.
    const Vector3 top = bar.TransformPoint(Vector3(0, bar.Rect().Max().y - 40, 0));
    const Vector2 position(GameManager::Instance()->GuiCamera()->WorldToScreen(top));
    int width, height;
    const std::vector<uint8_t> picture = Graphics::RenderPixels(width, height);
    // Reads the green byte of that pixel. With a width of 540, the point (100, 200) is at (200 *
    // 540 + 100) * 4 + 1 = 432401.
    EXPECT_GT(picture[(static_cast<size_t>(position.y) * static_cast<size_t>(width) + static_cast<size_t>(position.x)) * 4 + 1], 100);
}

TEST_F(RecordingMenuTest, GameIsPlayableWithoutGui) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    // Hiding the interface must not take the controls with it: grinding, in two parts, still has
    // to lead to the next state.
    dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Gui().SetGuiEnabled(false);
    game.Grind(0.5f);
    game.SavePicture("recording_without_interface");
    game.Grind();
    EXPECT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; }));
}

TEST_F(RecordingMenuTest, LevelChosenInMainMenuStartsOnPlay) {
    Play game({.scene = "Scenes/Menu", .developer = true});
    game.Run(3);
    Open(game);
    dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Levels().levelInfoTumblerCombo.Set(true, 3);
    game.Step(3);
    // In the main menu the choice is only remembered; no level may start before the start button
    // is tapped.
    EXPECT_EQ(Play::State(), GameStateType::None);
    Close(game);
    EXPECT_TRUE(game.TapObject("Gui_Screens_Menu/Start"));
    EXPECT_TRUE(game.WaitForGrinding());
    EXPECT_EQ(ServicesHub::Instance().LevelService().ActiveLevel()->LevelInfo().LevelIndex(), 3);
}

TEST_F(RecordingMenuTest, MinigunLevelsKeepTheirMovingTargets) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    auto& ua = dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService());
    const auto& levels = ua.Levels().levels;
    // The first level of this type will do; its position in the list is what the selector needs.
    const auto minigun = std::ranges::find_if(levels, [](const auto& each) { return each.first.LevelType() == LevelType::Minigun; });
    // Set before the level is chosen, so the replacement is already active when the level is
    // built. This type of level must ignore it, so none of its targets may have the chosen type.
    ua.ShootingGallery().SetTarget(0, TargetType::Common_WC);
    ua.Levels().levelInfoTumblerCombo.Set(true, static_cast<int>(minigun - levels.begin()));
    game.Step(3);
    ASSERT_TRUE(game.WaitForGrinding());
    game.GrindTo(46);
    ASSERT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; }));
    game.Run(1);
    for (const TargetDef* target : Scene::FindComponents<TargetDef>()) EXPECT_NE(target->TargetType(), TargetType::Common_WC);
}
