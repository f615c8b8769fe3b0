/*
 * Drives the developer menu as a user would: a test adds widget models, opens the menu, lets
 * frames run and presses at positions computed from the widgets' own rectangles. Results are read
 * back from the models, from the events text that callbacks append to, or from saved data. The
 * fixture supplies the camera and the finger helpers, while DevContent::Instance() is the menu
 * shared by a test's steps. A view must exist and be laid out before its position is read, so
 * opening the menu and running frames come before taps.
 */
#include <set>

#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Material.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/store/Files.h"
#include "engine/ui/Canvas.h"
#include "framework/Services.h"
#include "platform/abtest/AbTestManifestModel.h"
#include "tools/menu/ButtonView.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/NullableWidget.h"
#include "tools/menu/RadioView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/SwitchView.h"
#include "tools/menu/TransformView.h"
#include "tools/menu/Vector2View.h"
#include "tools/menu/Vector3View.h"
#include "tools/menu/WidgetGroupView.h"
#include "tools/recording/AbTestView.h"
#include "tools/recording/CameraUtilitiesView.h"
#include "tools/recording/ColorSchemeView.h"
#include "tools/recording/StaticCameraPresets.h"
#include "tools/recording/UaWidgets.h"

using namespace Engine;
using namespace UaMenu::V2;

/// Uses the developer menu with a simulated finger, without a game.
class MenuTest : public EngineTest {
protected:
    MenuTest() {
        Screen::SetSize(540, 960);
        SceneObject::Create("Camera")->AddComponent<Camera>()->SetClearMode(ClearMode::Color);
    }

    // Frames run after the press and again after the release, so the menu handles the press before
    // the release arrives and has reacted when the caller checks the result.
    void Tap(const Vector2& position) {
        Input::Press(position);
        RunFrames(2);
        Input::Release();
        RunFrames(2);
    }
    void Drag(const Vector2& from, const Vector2& to) {
        Input::Press(from);
        RunFrames(2);
        Input::Move(to);
        RunFrames(2);
        Input::Release();
        RunFrames(2);
    }
    static Vector2 MiddleOf(const WidgetModel& model, const char* part) {
        const auto* rect = dynamic_cast<const RectTransform*>(model.widgetInstance->GetTransform().Find(part));
        EXPECT_TRUE(rect) << part;
        return MiddleOf(rect);
    }
    // The centre is taken in the rectangle's own space, turned into a world point and then into
    // window pixels, the units Input::Press takes. The transform's position alone would not do:
    // with the pivot at the left edge of a 100 wide rectangle, the centre lies 50 to its right.
    static Vector2 MiddleOf(const RectTransform* rect) {
        const Camera* view = rect->Owner().GetComponentInParent<Canvas>()->ViewCamera();
        return Vector2(view->WorldToScreen(rect->TransformPoint(Vector3(rect->Rect().Center(), 0))));
    }
    void Tap(const WidgetModel& model, const char* part) { Tap(MiddleOf(model, part)); }

    /// Selects an option of an open list.
    void TapOption(const WidgetModel& model, const std::string& text, const char* list = "Box/List") {
        for (const Label* label : model.widgetInstance->GetTransform().Find(list)->Owner().GetComponentsInChildren<Label>())
            if (label->text == text) return Tap(MiddleOf(dynamic_cast<const RectTransform*>(&label->GetTransform())));
        ADD_FAILURE() << "There is no option " << text;
    }

    template <class T>
    ModelPtr<T> Add(ModelPtr<T> widget, int tab = -1) {
        return DevContent::Instance()->AddWidget(std::move(widget), tab);
    }
    // Callbacks append here and nothing clears it on its own, so a comparison checks the order and
    // number of all calls so far.
    std::string events;
};

TEST_F(MenuTest, WidgetsRespondToTouch) {
    const auto tumbler =
        Add(std::make_shared<TumblerModel>("Tumbler", false, TumblerModel::Callback([&](bool on) { events += on ? "on " : "off "; })));
    const auto slider = Add(std::make_shared<SliderModel>("Slider", -20.0f, 20.0f, 1.0f));
    const auto choice = Add(std::make_shared<SwitchModel>("Switch", std::vector<std::string>{"A", "B", "C"}));
    const auto radio = Add(std::make_shared<RadioModel>("Radio", std::vector<std::string>{"A", "B", "C"}, 1));
    const auto list = Add(std::make_shared<DropdownModel>("List", std::vector<std::string>{"A", "B", "C"}));
    const auto text = Add(std::make_shared<IntInputModel>("Number", 12));
    const auto color = Add(std::make_shared<ColorModel>("Color", Color(1, 0, 0)));
    const auto vector = Add(std::make_shared<Vector3Model>("Vector", Vector3(1, 2, 3)));
    const auto button = Add(std::make_shared<ButtonModel>("", "Button", Action([&] { events += "click "; })));
    Input::KeyDown("F10");
    Input::KeyUp("F10");
    Run(0.5);
    EXPECT_TRUE(DevContent::Instance()->IsActive());
    Graphics::SavePicture("build/pictures/menu_widgets.png");

    Tap(*tumbler, "Switch");
    Tap(*tumbler, "Label");
    EXPECT_EQ(events, "on off ");
    Tap(*slider, "Slider");
    EXPECT_NEAR(slider->Value(), 0, 0.2f);
    const Vector2 knob = MiddleOf(*slider, "Slider");
    // Written out instead of using Drag because the finger first moves diagonally and then past
    // the end. A slider that fits into 540 pixels reaches at most 270 from its middle, so 300 is
    // beyond it and the value must stop at 20.
    Input::Press(knob);
    RunFrames(2);
    Input::Move(knob + Vector2(30, 30));
    RunFrames(2);
    Input::Move(knob + Vector2(300, 30));
    RunFrames(2);
    Input::Release();
    RunFrames(2);
    EXPECT_EQ(slider->Value(), 20);
    // Going left from the first choice wraps round to the last, 2, and going right from there
    // wraps back to 0.
    Tap(*choice, "Box/Left");
    EXPECT_EQ(choice->Value(), 2);
    Tap(*choice, "Box/Right");
    EXPECT_EQ(choice->Value(), 0);
    Tap(*radio, "Options");
    EXPECT_EQ(radio->Value(), 1);

    Tap(*list, "Box");
    Graphics::SavePicture("build/pictures/menu_list.png");
    TapOption(*list, "C");
    EXPECT_EQ(list->Value(), 2);

    // Typing continues after the existing 12. Neither the letter nor a minus sign behind digits
    // fits a whole number, so only the 7 is taken and 12 becomes 127.
    Tap(*text, "Box");
    Input::Type("x-7");
    Input::KeyDown("Return");
    RunFrames(2);
    EXPECT_EQ(text->Value(), 127);

    Tap(*color, "Head");
    Run(0.1);
    Graphics::SavePicture("build/pictures/menu_color.png");
    // The middle of the strip is half way round the hue circle, which turns red into cyan (0, 1,
    // 1), so green rises from 0 to 1.
    Tap(*color, "Editor/Hue");
    EXPECT_NEAR(color->Value().g, 1, 0.05f);
    int width, height;
    // A single picture, taken before the next taps, serves all four positions: the colour drawn at
    // a place has to be the colour that a tap there selects.
    const std::vector<uint8_t> picture = Graphics::RenderPixels(width, height);
    for (const float shift : {-66.0f, -33.0f, 33.0f, 66.0f}) {
        const Vector2 position = MiddleOf(*color, "Editor/Hue") + Vector2(shift, 0);
        // Four bytes per pixel, stored row by row. With a width of 540, the point (100, 2) starts
        // at byte (2 * 540 + 100) * 4 = 4720.
        const uint8_t* pixel =
            &picture[(static_cast<size_t>(position.y) * static_cast<size_t>(width) + static_cast<size_t>(position.x)) * 4];
        Tap(position);
        const Color& selected = color->Value();
        EXPECT_NEAR(pixel[0] / 255.0f, selected.r, 0.1f) << shift;
        EXPECT_NEAR(pixel[1] / 255.0f, selected.g, 0.1f) << shift;
        EXPECT_NEAR(pixel[2] / 255.0f, selected.b, 0.1f) << shift;
    }
    // The alpha is set to 0 first, because from an opaque colour the check would pass even if the
    // swatch kept the old alpha.
    color->SetValue(Clear);
    Tap(*color, "Editor/Swatches/S3");
    EXPECT_EQ(color->Value(), Color::Hex(0xA45BEB)) << "the transparent colour becomes opaque";
    Tap(*color, "Editor/Revert");
    EXPECT_EQ(color->Value(), Color(1, 0, 0));
    // Reverting has also made the colour opaque again. The finger grabs the mark 8 pixels off its
    // centre, yet the release point alone must decide: carried along, those 8 pixels of a track at
    // most 540 wide would change alpha by at least 0.014, more than the tolerance.
    Drag(MiddleOf(*color, "Editor/Alpha/Mark") + Vector2(8, 0), MiddleOf(*color, "Editor/Alpha"));
    EXPECT_NEAR(color->Value().a, 0.5f, 0.01f) << "the knob can be dragged by its right half";
    Tap(*color, "Head");
    Run(0.1);
    Tap(*button, "Button");
    EXPECT_EQ(events, "on off click ");

    std::vector<std::string> many;
    for (int i = 0; i < 60; ++i) many.push_back("Option " + std::to_string(i));
    list->SetOptions(many);
    Tap(*list, "Box");
    Run(0.1);
    Graphics::SavePicture("build/pictures/menu_long_list.png");
    TapOption(*list, "Option 12");
    EXPECT_EQ(list->Value(), 12);

    const Vector2 letter = MiddleOf(*vector, "Fields/X/Handle");
    // A slow drag of one pixel per frame: the small movements must add up over the frames, since
    // 60 pixels together change x by 0.5.
    Input::Press(letter);
    RunFrames(2);
    for (int i = 1; i <= 60; ++i) {
        Input::Move(letter + Vector2(i, 0));
        RunFrames(1);
    }
    Input::Release();
    RunFrames(2);
    EXPECT_NEAR(vector->Value().x, 1.5f, 0.001f);  // changes in whole steps
    Tap(*vector, "Default");
    EXPECT_EQ(vector->Value(), Vector3(1, 2, 3));
}

TEST_F(MenuTest, ColorSchemeNeedsNoPresets) {
    WriteContent("ColorSchemeManager.json", R"({ "class": "UaMenu.ColorSchemeEditor.ColorSchemeManager",
        "colorSchemes": [{ "displayName": "New", "id": "new", "targets": [{ "displayName": "HUD", "id": "hud", "type": "UiGraphic" }] }] })");
    const auto schemes = Add(std::make_shared<ColorSchemeModel>());
    EXPECT_TRUE(schemes->widgetInstance->Owner().IsActive());
}

TEST_F(MenuTest, CompletesColorSchemesWrittenByHand) {
    // Display names, the type of the first target and a colour for the second are left out.
    // Colours are keyed by target id and index, so road.0 is the red of the road target, while
    // time.0 has no entry and falls back to white.
    WriteContent("ColorSchemeManager.json", R"({ "class": "UaMenu.ColorSchemeEditor.ColorSchemeManager", "colorSchemes": [{
        "id": "track", "activePreset": 1, "presets": [{ "id": "day", "colors": { "road.0": "#FF0000" } }],
        "targets": [{ "id": "road", "materialSet": { "adapters": [{ "material": "Missing", "shaderParams": ["_Color"] },
                                                                  { "material": "Materials/Levels/Deck", "shaderParams": ["_Color"] }] } },
                    { "id": "time", "type": "UiGraphic" }] }] })");
    // Announced before the model is added, since the message appears while the widget is built.
    // The missing material must not keep the next adapter from colouring Deck.
    ExpectLog("targets[0].materialSet.adapters[0].material: \"Missing\" was not found");
    Add(std::make_shared<ColorSchemeModel>());
    EXPECT_EQ(Resources::Load<Material>("Materials/Levels/Deck")->GetColor(), Color(1, 0, 0));
    EXPECT_EQ(Scene::FindComponents<ColorSchemeView>(true).at(0)->ColorSchemes().at(0).GetColor("time.0"), White);
}

TEST_F(MenuTest, TabsThatDontFitCanBeReached) {
    Tabs::TabsWidget& tabs = DevContent::Instance()->TabsView();
    for (int i = 0; i < 9; ++i) tabs.AddTab(i);
    DevContent::Instance()->SetActive(true);
    Run(0.5);
    const auto headers = tabs.GetComponentsInChildren<Tabs::Tab>();
    const auto positionOf = [&](size_t index) { return MiddleOf(headers[index]->Owner().GetRectTransform()); };
    const Vector2 start = positionOf(5);
    Drag(start, start - Vector2(300, 0));
    // The row may keep moving after the finger lifts, so it gets time to rest before the last
    // header's position is read.
    Run(1);
    Tap(positionOf(8));
    EXPECT_EQ(tabs.SelectedTab(), 8);
}

TEST_F(MenuTest, RestoresValuesAfterRestart) {
    struct Widgets {
        ModelPtr<TumblerModel> tumbler;
        ModelPtr<ColorModel> color;
        ModelPtr<Vector2Model> vector;
        ModelPtr<InputModel> text;
    };
    // Serialization is enabled before the widgets are added, since a saved value is restored while
    // its widget is added. The braces evaluate their entries from left to right, so the widgets
    // have the same order in each run; the text is the fourth, which the key widget_4 below relies
    // on.
    const auto start = [&] {
        DevContent::SetIsSerializationEnabled(true);
        const auto record = [&](bool on) { events += on ? "on " : "off "; };
        return Widgets{Add(std::make_shared<TumblerModel>("T", false, record)), Add(std::make_shared<ColorModel>("C")),
                       Add(std::make_shared<Vector2Model>("V")), Add(std::make_shared<InputModel>("I", "old"))};
    };
    // Resetting drops the shared menu, as a restart would. The fixture's constructor doesn't run a
    // second time, so the camera has to be created again.
    const auto stop = [] {
        Statics::ResetAll();
        SceneObject::Create("Camera")->AddComponent<Camera>();
    };
    {
        const Widgets widgets = start();
        DevContent::Instance()->SetActive(true);
        widgets.tumbler->SetValue(true);
        widgets.color->SetValue(Color(0.1f, 0.2f, 0.3f, 0.4f));
        widgets.vector->SetValue({1.5f, -2});
        widgets.text->SetValue("new");
        Program::Quit();  // the window is closed while the menu is open
    }
    const std::string saved = Files::ReadText(DevContent::GetUaDataPath()).value();
    // Looks for the short form: 0.4f written with the digits of a double would read
    // 0.4000000059604645.
    EXPECT_THAT(saved, testing::HasSubstr(R"("a": 0.4,)"));
    stop();
    events.clear();
    {
        const Widgets widgets = start();
        EXPECT_EQ(events, "on ");  // restoring a value runs the callback
        EXPECT_EQ(widgets.color->Value(), Color(0.1f, 0.2f, 0.3f, 0.4f));
        EXPECT_EQ(widgets.vector->Value(), Vector2(1.5f, -2));
        EXPECT_EQ(widgets.text->Value(), "new");
    }
    // Each pair holds the file's text and the expected message. In the first, the value is fine
    // and only the app version differs, so it is ignored without a message; the others are broken
    // JSON and an array where text belongs. All must leave the default "old" in place.
    for (const auto& [text, error] :
         std::vector<std::pair<std::string, std::string>>{{R"({"appVersion": "another", "widget_4": {"Value": "new"}})", ""},
                                                          {"{", "UA data is malformed"},
                                                          {R"({"widget_4": {"Value": ["no text"]}})", "is invalid"}}) {
        stop();
        Files::WriteText(DevContent::GetUaDataPath(), text);
        if (!error.empty()) ExpectLog(error);
        EXPECT_EQ(start().text->Value(), "old");
    }
}

TEST_F(MenuTest, GroupsEditNullableAndNestedValues) {
    int changes = 0;
    const NullableWidget<InputModel> input("Nullable", true, std::make_shared<InputModel>("Text", "value"), Action([&] { ++changes; }));
    EXPECT_EQ(input.TryGetWidget(), nullptr);
    DevContent::Instance()->SetActive(true);
    auto* group = Scene::FindComponents<WidgetGroupView>().at(0);
    group->SetActive(true);
    ASSERT_NE(input.TryGetWidget(), nullptr);
    input.TryGetWidget()->SetValue("other");
    // Switching the group on counts as one change and the new text as the other.
    EXPECT_EQ(changes, 2);

    const auto scaled = SceneObject::Create("Object");
    const auto transform = Add(std::make_shared<TransformModel>("Transform", &scaled->GetTransform()));
    Run(0.1);
    Tap(*transform, "Head");
    Run(0.1);
    Tap(*transform, "LocalScale/Fields/Y");
    // Removes the 1 that the Y scale starts with, so that 4 replaces it instead of being added to
    // it.
    Input::KeyDown("Backspace");
    RunFrames(1);
    Input::Type("4");
    Input::KeyDown("Return");
    RunFrames(3);
    EXPECT_EQ(scaled->GetTransform().LocalScale(), Vector3(1, 4, 1));
    Input::KeyDown("Escape");
    RunFrames(2);
    EXPECT_FALSE(DevContent::Instance()->IsActive());
}

TEST_F(MenuTest, EachNumberedColorHasASwitch) {
    Mirovane::UaIndexedColorService colors("Fog", 2);
    colors.OnSettingsUpdated.Add([&](auto&) { events += "changed "; });
    Mirovane::UaWidgets::CreateWidgets(colors, *DevContent::Instance(), -1);
    DevContent::Instance()->SetActive(true);
    Run(0.5);
    const auto switches = DevContent::Instance()->TabsView().GetTabContainer(0)->Owner().GetComponentsInChildren<TumblerView>();
    ASSERT_EQ(switches.size(), 2u);
    Tap(MiddleOf(dynamic_cast<const RectTransform*>(switches[1]->GetTransform().Find("Switch"))));
    EXPECT_EQ(events, "changed ");
    Color color;
    EXPECT_FALSE(colors.TryGetCustomColor(0, color));
    EXPECT_TRUE(colors.TryGetCustomColor(1, color));
    EXPECT_EQ(color, Black);
}

TEST_F(MenuTest, SavedCameraPositionsHaveUniqueNames) {
    auto* presets = Scene::FindComponents<Camera>().at(0)->Owner().AddComponent<StaticCameraPresets>();
    presets->aliasEditor = "View";
    std::set<std::string> names;
    // The first name stays plain and the rest are numbered from 1, so 12 saves end at "View 11". A
    // set drops duplicates, so a size of 12 proves that the names differ.
    for (int i = 0; i < 12; ++i) presets->Save();
    for (const CameraPreset& preset : StaticCameraPresetsStorage::Instance().CameraPresets()) names.insert(preset.alias);
    EXPECT_EQ(names.size(), 12u);
    EXPECT_TRUE(names.contains("View") && names.contains("View 11"));
    EXPECT_EQ(StaticCameraPresets::MakeUniqueNonEmptyAlias("View 2"), "View 2 3");

    presets->GetTransform().SetLocalPosition({0, 0, 9});
    const auto utilities = Add(std::make_shared<CameraUtilitiesModel>());
    DevContent::Instance()->SetActive(true);
    Run(0.5);
    Tap(*utilities, "EnumerateCamerasButton/Button");
    Run(0.1);
    Tap(*utilities, "ApplyPresetButton/Button");
    EXPECT_EQ(presets->GetTransform().LocalPosition(), Vector3(0)) << "the first one is selected";
}

/// An A/B test service that has already received its manifest.
class FakeAbTestService final : public Object, public Modules::General::IAbTestService {
public:
    using Manifest = std::shared_ptr<Modules::General::IAbTestManifestModel>;

    const TestsTable& TestsData() const override { return data; }
    void SetTestsData(const TestsTable&) override {}
    bool ShouldUseTestUrl() const override { return false; }
    void SetShouldUseTestUrl(bool) override {}
    Manifest RemoteManifestModel() const override { return manifest; }
    std::string GetDefaultGroupName() override { return "none"; }
    std::shared_ptr<Modules::General::IAbTestServiceData> LoadServiceData() override { return nullptr; }
    // Appends instead of assigning, so that an unwanted call in either round would show in the
    // final text.
    void SetManifest(Manifest, const std::string& name, const Json& group, const std::string&) override { selected += name + group.dump(); }
    void ResetAbTestData() override {}

    Manifest manifest;
    std::string selected;

private:
    TestsTable data;
};

TEST_F(MenuTest, AssignsPlayerToSelectedAbTestGroup) {
    const auto service = std::make_shared<FakeAbTestService>();
    Modules::General::Services::CreateServiceSingleton<Modules::General::IAbTestService, FakeAbTestService>(service);
    DevContent::Instance()->SetActive(true);
    // The first manifest has no groups, so "none" is chosen; the second adds a and b. That text
    // starts with a comma because it is inserted behind the config entry.
    for (const char* groups : {"", R"(, "ab_test": { "percent": 50, "data": { "a": { "reward": 60 }, "b": {} } })"}) {
        service->manifest = AbTest::ApiClient::V2::AbTestManifestModel::Parse(
            fmt::format(R"({{ "config": {{ "Version": "2", "Data": {{}} }}{} }})", groups));
        const auto widget = Add(std::make_shared<AbTestModel>());
        Run(0.5);
        Tap(*widget, "GroupsDropdown/Box");
        TapOption(*widget, *groups ? "a" : "none", "GroupsDropdown/Box/List");
    }
    // Choosing "none" must not call SetManifest, so the record holds only group a and its data.
    EXPECT_EQ(service->selected, R"(a{"reward":60})");
}
