/*
 * Drives the developer menus the way a user would, with simulated touches and keys sent between
 * frames, and checks what the widgets report back. Callbacks append short words to one shared
 * string, so a single comparison covers both the values and their order. The fixture's helpers
 * turn a part's path into a screen position, press there and let frames pass so the interface can
 * react. The last two tests turn to the newer menu: one adds a switch through the bridge and the
 * other saves a picture of four tabs.
 */
#include "engine/EngineTest.h"
#include "engine/effects/LineRenderer.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Material.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SceneLabel.h"
#include "tools/devmenu/ColorSchemeStorage.h"
#include "tools/devmenu/DevCanvas.h"
#include "tools/devmenu/DevMenu.h"
#include "tools/devmenu/DevMenuManager.h"
#include "tools/devmenu/UIColorSchemesWidget.h"
#include "tools/devmenu/UIDropdownWidget.h"
#include "tools/devmenu/V1Bridge.h"
#include "tools/menu/DropdownView.h"

using namespace Engine;
using namespace DevMenu;

/// Uses the older developer menu with a simulated finger.
class DeveloperMenuTest : public EngineTest {
protected:
    DeveloperMenuTest() { Screen::SetSize(540, 960); }

    static void AddCamera() { SceneObject::Create("Camera")->AddComponent<Camera>()->SetClearMode(ClearMode::Color); }
    // Instantiates the scene as one object, then moves its children to the top level. The list of
    // children is copied first because SetParent changes the parent's own list during the loop.
    static void StartScene(const char* name) {
        SceneObject* root = Instantiate(Resources::Load<SceneObject>(name));
        for (Transform* each : std::vector(root->GetTransform().Children())) each->SetParent(nullptr);
    }
    // Converts the centre of the part's rectangle from local to world space, then to screen pixels
    // through the camera of the enclosing canvas. The part must have a RectTransform, since the
    // reference cast throws otherwise, and must sit under a Canvas.
    static Vector2 MiddleOf(const Transform* part) {
        const auto& rect = dynamic_cast<const RectTransform&>(*part);
        const Camera* view = rect.Owner().GetComponentInParent<Canvas>()->ViewCamera();
        return Vector2(view->WorldToScreen(rect.TransformPoint(Vector3(rect.Rect().Center(), 0))));
    }
    // Frames run after the press and again after the release, so the two are seen as separate
    // events and the resulting changes are in place when the helper returns.
    void Tap(const Vector2& position) {
        Input::Press(position);
        RunFrames(2);
        Input::Release();
        RunFrames(2);
    }
    void PressKey(const char* key) {
        Input::KeyDown(key);
        RunFrames(1);
        Input::KeyUp(key);
        RunFrames(1);
    }
    void Tap(const Widget& widget, const char* part) {
        const Transform* found = widget.InstantiatedWidget()->GetTransform().Find(part);
        // A fatal assertion leaves just this helper, not the calling test, which goes on with its
        // next step.
        ASSERT_TRUE(found) << part;
        Tap(MiddleOf(found));
    }
    // Opens the list, then looks for the option among the labels under the list's own "List"
    // child, so "Presets/List" is searched at "Presets/List/List". The text must match exactly and
    // the first match is tapped.
    void TapOption(const Widget& widget, const char* list, const std::string& text) {
        Tap(widget, list);
        for (const Label* label :
             widget.InstantiatedWidget()->GetTransform().Find(std::string(list) + "/List")->Owner().GetComponentsInChildren<Label>())
            if (label->text == text) return Tap(MiddleOf(&label->GetTransform()));
        ADD_FAILURE() << "There is no option " << text;
    }
    void DragTo(const Vector2& from, const Vector2& to) {
        Input::Press(from);
        RunFrames(2);
        // The halfway stop splits the movement into two steps, so an offset of (200, -300) arrives
        // as two moves of (100, -150).
        Input::Move((from + to) / 2.0f);
        RunFrames(2);
        Input::Move(to);
        RunFrames(2);
        Input::Release();
        RunFrames(2);
    }
    // The part must exist and carry a Label. The result refers to the label's live text, so copy
    // it if it has to outlast a change.
    static const std::string& TextOf(const Widget& widget, const char* part) {
        return widget.InstantiatedWidget()->GetTransform().Find(part)->Owner().GetComponent<Label>()->text;
    }
    // What the callbacks reported, in order. Tests often read it with std::exchange, which also
    // empties it for the next check; GoogleTest builds a new fixture per test, so it starts empty.
    std::string events;
};

TEST_F(DeveloperMenuTest, WidgetsReportInput) {
    AddCamera();
    const auto content = std::make_shared<BaseDevContent>();
    // Writes the value and a space, so entries stay apart in the expected text; a bool appears as
    // "true" or "false".
    const auto record = [&](const auto& value) { events += fmt::format("{} ", value); };
    content->AddButtonWidget("Button", "Press", [&] { events += "click "; })
        .AddColorWidget("Color", Color(1, 0, 0), [&](const Color& color) { events += fmt::format("{:.1f} ", color.a); })
        .AddTumblerWidget("Tumbler", true, record)
        .AddSwitchWidget("Switch", {"A", "B", "C"}, 0, Delegate<void(int, const std::string&)>([&](int index, const std::string& item) {
                             events += fmt::format("{}{} ", index, item);
                         }))
        .AddDropdownWidget("List", {"One", "Two", "Three"}, record, 1, "list")
        .AddRadiobuttonsWidget("Radio", {"X", "Y", "Z"}, record, 1)
        .AddSlider("Slider", 0.7f, 0, 2, record)
        .AddInputIntWidget("Number", 33, record)
        .AddSwitchWidget("Empty", {}, 0, Delegate<void(int)>(record))
        .AddSeparator("The end");
    // The key finds nothing until Initialize has run with this content.
    EXPECT_EQ(content->GetWidget<UIDropdownWidget>("list"), nullptr);
    DevMenuManager::Initialize(content);
    EXPECT_NE(content->GetWidget<UIDropdownWidget>("list"), nullptr);
    EXPECT_EQ(std::exchange(events, ""), "1 ");  // the dropdown list's initial value
    DevCanvas::Instance().ChangeDevMenuVisibility(true);
    RunFrames(3);
    Graphics::SavePicture("build/pictures/developer_widgets.png");

    // The widgets added above start at index 1: the button is 1, the colour 2, and so on up to the
    // number field at 8.
    const auto& widgets = content->Widgets;
    Tap(*widgets[1], "Button");
    Tap(*widgets[3], "Switch");
    // The switch starts at 0 of three items, so Left wraps round to "2C" and Right wraps back to
    // "0A".
    Tap(*widgets[4], "Box/Left");
    Tap(*widgets[4], "Box/Right");
    TapOption(*widgets[5], "List", "Three");
    Tap(*widgets[6], "Options");  // already selected
    // The middle of the radio group is option 1, which is the initial choice and reports nothing;
    // the last child is option 2 and gives the final "2 ".
    Tap(MiddleOf(widgets[6]->InstantiatedWidget()->GetTransform().Find("Options")->Children().back()));
    EXPECT_EQ(std::exchange(events, ""), "click false 2C 0A 2 2 ");

    EXPECT_EQ(TextOf(*widgets[7], "Min") + TextOf(*widgets[7], "Max") + TextOf(*widgets[7], "Value/Text"), "0.02.00.7");
    // The middle of a slider from 0 to 2 is 1.0. What it reported on the way is discarded below.
    Tap(*widgets[7], "Slider");
    EXPECT_EQ(TextOf(*widgets[7], "Value/Text"), "1.0");
    events.clear();
    // The field holds whole numbers, so "1.5" must report nothing and "12" is the one event
    // expected. Three backspaces are enough to clear either "33" or "1.5".
    for (const char* text : {"1.5", "12"}) {
        Tap(*widgets[8], "Box");
        for (int i = 0; i < 3; ++i) PressKey("Backspace");
        Input::Type(text);
        PressKey("Return");
    }
    EXPECT_EQ(std::exchange(events, ""), "12 ");
    Tap(*widgets[2], "Swatch");
    RunFrames(2);
    Graphics::SavePicture("build/pictures/developer_color.png");
    // The colour callback prints alpha alone, so the middle of the alpha slider gives 0.5.
    Tap(*widgets[2], "Editor/Alpha/Slider");
    EXPECT_EQ(events, "0.5 ");

    // A widget type the menu has no view for must make Initialize throw.
    struct Unknown : Widget {};
    content->Widgets = {std::make_shared<Unknown>()};
    EXPECT_THROW(DevMenuManager::Initialize(content), NotImplementedError);
}

TEST_F(DeveloperMenuTest, OpensByButtonAndByFourFingers) {
    AddCamera();
    DevMenuManager::Initialize(std::make_shared<BaseDevContent>());
    RunFrames(2);
    DevCanvas::OnDevContentEnable().Add([&](bool isShown) { events += isShown ? "open " : "closed "; });
    const Transform* button = DevCanvas::Instance().GetTransform().Find("ButtonDevMenu");
    const Vector2 position = MiddleOf(button), other = position + Vector2(200, -300);
    DragTo(position, other);
    // Dragging the button moves it without counting as a tap, so the menu must stay closed.
    EXPECT_EQ(events, "");
    EXPECT_NEAR(glm::distance(MiddleOf(button), other), 0, 1);
    BaseDevContent::OnChangeDebugButtonVisibility().Raise(false);
    // The tap lands where the button was dragged to, and supplies the "open" expected further down
    // even though false was raised just before.
    Tap(other);
    const Vector2 edge = MiddleOf(DevCanvas::Instance().GetTransform().Find("DevMenu/Handle")), higher = edge + Vector2(0, 100);
    DragTo(edge, higher);
    EXPECT_NEAR(MiddleOf(DevCanvas::Instance().GetTransform().Find("DevMenu/Handle")).y, higher.y, 20);
    Tap(MiddleOf(DevCanvas::Instance().GetTransform().Find("DevMenu/ButtonClose")));
    EXPECT_EQ(std::exchange(events, ""), "open closed ");
    for (int i = 0; i < 2; ++i) PressKey("F10");  // no effect while the menu is open
    EXPECT_EQ(events, "open ");
}

TEST_F(DeveloperMenuTest, AppliesAndRevertsColorSchemes) {
    // Added before the scene starts, so that the scheme is already in storage when the widget's
    // lists are used below.
    auto& unsupported = ColorSchemeEditor::ColorSchemeStorage::Instance().schemes.emplace_back("Unsupported", 5);
    unsupported.Presets().resize(2);
    unsupported.Presets()[1].PresetAlias = "Other";
    StartScene("Scenes/ColorSchemes");
    RunFrames(2);
    auto& line = *Scene::FindComponents<LineRenderer>().at(0);
    auto& letters = *Scene::FindComponents<SceneLabel>().at(0);
    // Remembered before a scheme touches the letters, to compare with after the revert.
    const Color white = letters.color;
    Graphics::SavePicture("build/pictures/developer_schemes.png");
    DevCanvas::Instance().ChangeDevMenuVisibility(true);
    RunFrames(3);
    auto* control = Scene::FindComponents<UIColorSchemesWidget>().at(0);
    // The control comes from the scene, so a plain Widget is wrapped round its object to let the
    // path-based helpers work on it.
    Widget widget;
    widget.SetInstantiatedWidget(&control->Owner());

    TapOption(widget, "Presets/List", "Mint");
    EXPECT_EQ(Resources::Load<Material>("Materials/Levels/Wall")->GetColor("_Paint"), Color::Hex(0x2EC7A0));
    TapOption(widget, "Schemes/List", "Sample: line");
    EXPECT_EQ(line.colorAlong.keys.size(), 4u);
    TapOption(widget, "Properties/List", "EndColor");
    Tap(widget, "Color/Swatch");
    RunFrames(2);
    Tap(widget, "Color/Editor/Picker/Swatches/S3");
    // Evaluating at 1 reads the far end of the line's gradient, which is what EndColor edits.
    EXPECT_EQ(line.colorAlong.Evaluate(1), Color::Hex(0xA45BEB));
    Graphics::SavePicture("build/pictures/developer_schemes_line.png");
    Tap(widget, "Color/Swatch");
    RunFrames(2);
    Tap(widget, "Revert/Button");
    // Revert brings back the line's state from before the scheme, a gradient without keys, but the
    // edited scheme keeps its colour, as choosing "Rainbow" again shows.
    EXPECT_TRUE(line.colorAlong.keys.empty());
    TapOption(widget, "Presets/List", "Rainbow");
    EXPECT_EQ(line.colorAlong.Evaluate(1), Color::Hex(0xA45BEB)) << "edited colors are kept";

    TapOption(widget, "Schemes/List", "Unsupported");
    TapOption(widget, "Presets/List", "Other");
    // Choosing a preset of this scheme must leave the colour name blank.
    EXPECT_EQ(TextOf(widget, "Color/Name/Text"), "");
    TapOption(widget, "Schemes/List", "Sample: letters");
    EXPECT_EQ(letters.color, Color::Hex(0xFFBD00));
    Tap(widget, "Revert/Button");
    EXPECT_EQ(letters.color, white);
}

TEST_F(DeveloperMenuTest, V1BridgeAddsContentToNewerMenu) {
    AddCamera();
    UaMenu::V2::V1Bridge bridge;
    const auto list = std::dynamic_pointer_cast<UaMenu::V2::DropdownModel>(bridge.AddSwitchWidget(
        "Switch", {"A", "B", "C"}, 2, Delegate<void(const std::string&)>([&](const std::string& item) { events += item; })));
    // The bridge returns the switch as a dropdown model; stopping here avoids using a null pointer
    // if the cast fails.
    ASSERT_TRUE(list);
    EXPECT_EQ(list->Value(), 2);
    // Creating the switch at index 2 must not call back; changing it to 1 reports the item's text,
    // "B".
    EXPECT_EQ(events, "");
    list->SetValue(1);
    EXPECT_EQ(events, "B");
}

TEST_F(DeveloperMenuTest, RendersSampleOfNewerMenu) {
    StartScene("Scenes/MenuSample");
    Run(1);
    UaMenu::V2::DevContent::Instance()->SetActive(true);
    // Nothing is compared here: the result is four pictures, menu_sample_0.png to
    // menu_sample_3.png, with time left after each switch for the tab to show.
    for (int tab = 0; tab < 4; ++tab) {
        UaMenu::V2::DevContent::Instance()->TabsView().SelectTab(tab);
        Run(0.3);
        Graphics::SavePicture("build/pictures/menu_sample_" + std::to_string(tab) + ".png");
    }
}
