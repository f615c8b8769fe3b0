/*
 * Builds the sample menu once, when the component starts. OnStart adds the tabs, then sets a
 * default tab before each helper, because widgets added without an index go to the default tab;
 * the order of these pairs decides where they appear. Values reach the log through LogValue, or
 * through LogOption for controls that report a position with its text.
 */
#include "tools/samples/TestDevContent.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "tools/menu/ButtonView.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/RadioView.h"
#include "tools/menu/SeparatorView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/SwitchView.h"
#include "tools/menu/TransformView.h"
#include "tools/menu/Vector2View.h"
#include "tools/menu/Vector3View.h"
#include "tools/recording/AbTestView.h"
#include "tools/recording/ColorSchemeView.h"

namespace UaMenu::Example {

using namespace Engine;
using namespace V2;

// LogValue formats through these overloads, so they must stand above it, and a further type that
// it can't log directly needs its own.
static std::string Text(float value) { return FormatRoundTrip(value); }
static std::string Text(const Color& color) { return fmt::format("({}, {}, {}, {})", color.r, color.g, color.b, color.a); }
static std::string Text(const Vector3& value) { return fmt::format("({}, {}, {})", value.x, value.y, value.z); }

/// A callback that logs the value with a label.
template <class T>
static auto LogValue(std::string name) {
    // float is kept out of the first branch so that it goes through Text; int and bool are logged
    // as they are. The name is moved into the callback, which therefore owns it.
    return Delegate<void(const T&)>([name = std::move(name)](const T& value) {
        if constexpr (std::is_arithmetic_v<T> && !std::is_same_v<T, float>) Log::Info("{} {}", name, value);
        else if constexpr (std::is_same_v<T, std::string>) Log::Info("{} {}", name, value);
        else Log::Info("{} {}", name, Text(value));
    });
}
static Delegate<void(int, const std::string&)> LogOption(std::string name) {
    return [name = std::move(name)](int index, const std::string& option) { Log::Info("{} {}: {}", name, index, option); };
}

void TestDevContent::OnStart() {
    DevContent::SetIsSerializationEnabled(true);
    DevContent& menu = *DevContent::Instance();
    // The four tabs get indices 0 to 3, which the calls below rely on.
    for (const auto icon : {Tabs::TabIcon::Gear, Tabs::TabIcon::Dice, Tabs::TabIcon::Flask, Tabs::TabIcon::Wrench})
        menu.TabsView().AddTab(icon);
    menu.AddTransparencySlider();
    menu.AddWidget(std::make_shared<AbTestModel>());
    menu.AddWidget(std::make_shared<ColorSchemeModel>());
    menu.SetDefaultTabIndex(1);
    AddFirstTab(menu);
    menu.SetDefaultTabIndex(2);
    AddSecondTab(menu);
    menu.SetDefaultTabIndex(3);
    AddThirdTab(menu);
    menu.SetDefaultTabIndex(4);  // there is no such tab, so these go to the first one
    AddGroups(menu);
}

void TestDevContent::AddFirstTab(DevContent& menu) {
    menu.AddWidget(std::make_shared<SeparatorModel>("FIRST TAB"));
    colorModel = menu.AddWidget(std::make_shared<ColorModel>("My Color", Color(0, 0, 1), LogValue<Color>("Color:")));
    menu.AddWidget(std::make_shared<ButtonModel>("Some Button", "Click Me", Action([] { Log::Info("Button click"); })));
    const auto list = std::make_shared<DropdownModel>("My Dropdown", std::vector<std::string>{"Option1", "Option2", "Option3"});
    list->onChange = LogOption("Dropdown Field");
    menu.AddWidget(list);
    // Replaces the three options with four when the widget is already in the menu.
    list->SetOptions({"New Option 1", "New option 2", "New Option 3", "New Option 4"});
}

void TestDevContent::AddSecondTab(DevContent& menu) {
    const std::vector<std::string> options{"Option 1", "Option 2", "OPT3", "Foooooooooo"};
    // An index of 1 overrides the default tab, which is 2 here, so this widget joins those of
    // AddFirstTab. The ones without an index, which are the inputs and the radio, go to tab 2.
    menu.AddWidget(std::make_shared<SeparatorModel>("SECOND TAB"), 1);
    menu.AddWidget(std::make_shared<FloatInputModel>("Some Float", 125.5f, "37.5", LogValue<float>("Float field")));
    menu.AddWidget(std::make_shared<IntInputModel>("Some Int", 12, "33", LogValue<int>("Int field")));
    menu.AddWidget(std::make_shared<InputModel>("Some Text", "Default", "Enter text...", LogValue<std::string>("Field")));
    menu.AddWidget(std::make_shared<RadioModel>("Some Radio", options, 1, LogValue<int>("Radio Field")));
    menu.AddWidget(std::make_shared<SeparatorModel>("SECOND DIVIDER"), 1);
    menu.AddWidget(std::make_shared<SliderModel>("Some Slider", 12.0f, 25.0f, 1.0f, LogValue<float>("Slider Field")), 1);
    const auto arrows = std::make_shared<SwitchModel>("Some Switch", options, 1);
    arrows->onChange = LogOption("Switch Field");
    menu.AddWidget(arrows, 1);
    menu.AddWidget(std::make_shared<TumblerModel>("Some Tumbler", false, LogValue<bool>("Tumbler Field")), 1);
}

void TestDevContent::AddThirdTab(DevContent& menu) {
    // Written out because Text has no overload for Vector2, which LogValue would need.
    menu.AddWidget(std::make_shared<Vector2Model>("Vector 2", Vector2(0, -1), Vector2Model::Callback([](const Vector2& value) {
                                                      Log::Info("Vector2 Field ({}, {})", value.x, value.y);
                                                  })));
    menu.AddWidget(std::make_shared<Vector3Model>("Vector 3", Vector3(1, 0, 0), LogValue<Vector3>("Vector3 Field")));
    menu.AddWidget(
        std::make_shared<TransformModel>("Transformation", objectToTransform.Get(), Action([] { Log::Info("Transform Changed"); })));
}

void TestDevContent::AddGroups(DevContent& menu) {
    // The next three models are added to the group, not to the menu, and get no callback, so their
    // changes aren't logged here.
    const auto group = menu.AddWidget(std::make_shared<WidgetGroupModel>("Test Group"));
    group->AddWidget(std::make_shared<InputModel>("Input in group", "I'm value"));
    group->AddWidget(std::make_shared<DropdownModel>("Selector", std::vector<std::string>{"Opt 1", "Opt 2", "Opt 3"}));
    group->AddWidget(std::make_shared<ColorModel>("Color in group", Color(0, 0, 1)));

    // This wrapper is a temporary that ends with the statement, and its callback is empty. The
    // colour wrapper below is kept in a member, because its callback asks it for the current
    // widget.
    NullableWidget<InputModel>("Nullable input", false, std::make_shared<InputModel>("", "Some default value"), {});
    const auto color = std::make_shared<ColorModel>("", Color(0, 1, 1));
    color->SetIsCollapsed(false);
    const auto logColor = [this] {
        // nullableColor is still empty while its wrapper is being constructed, so a callback at
        // that time must not use it. That case and a missing widget both log "null".
        const ColorModel* chosen = nullableColor ? nullableColor->TryGetWidget() : nullptr;
        Log::Info("Nullable color: {}", chosen ? Text(chosen->Value()) : "null");
    };
    nullableColor = std::make_unique<NullableWidget<ColorModel>>("Nullable color", true, color, Action(this, logColor));
}

}  // namespace UaMenu::Example
