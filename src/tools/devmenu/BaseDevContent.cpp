/*
 * Builds the list of widgets for the developer menu and connects their changes to the game. Each
 * Add method creates one widget, gives it its starting value and callback, and appends it to
 * Widgets, so the order of the calls is the order of the list. The base constructor comes first
 * with the opacity slider and also subscribes to the canvas and the settings. Two static events
 * carry the visibility of the menu button and the opacity of the menu to the canvas.
 */
#include "tools/devmenu/BaseDevContent.h"

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "tools/devmenu/DevCanvas.h"
#include "tools/devmenu/DevMenuSettings.h"

namespace DevMenu {

using namespace Engine;

namespace {

struct ContentEvents {
    Event<bool> changeDebugButtonVisibility;
    Event<float> changeMenuOpacity;
};
ContentEvents& Events() {
    // Created on first use and never deleted, so the events stay usable whatever the order in
    // which other static objects are created and destroyed.
    static auto* events = new ContentEvents();
    return *events;
}
// Removes only the subscribers. The events themselves remain, so references handed out earlier
// stay valid.
const Statics::Reset reset{[] {
    Events().changeDebugButtonVisibility.Clear();
    Events().changeMenuOpacity.Clear();
}};

}  // namespace

Event<bool>& BaseDevContent::OnChangeDebugButtonVisibility() { return Events().changeDebugButtonVisibility; }
Event<float>& BaseDevContent::OnChangeMenuOpacity() { return Events().changeMenuOpacity; }

BaseDevContent::BaseDevContent() {
    // The lambda calls the virtual method when the slider moves, not now, so an override in a
    // derived class takes effect although that class isn't constructed yet.
    AddSlider("Прозрачность меню", 0, 0, 1, {this, [this](float value) { ChangeMenuOpacity(value); }});
    DevCanvas::OnDevContentEnable().Add({this, [this](bool isShowing) { DevCanvas_OnDevContentEnable(isShowing); }});
    DevMenuSettings::OnOutlineColorChanged().Add({this, [this] { DevMenuSettings_OnOutlineColorChanged(); }});
}

void BaseDevContent::DevMenuSettings_OnOutlineColorChanged() {
    for (const auto& widget : Widgets) widget->UpdateOutlineColor();
}

// ---- widgets

template <class T>
T& BaseDevContent::Add(const std::string& label) {
    // The list holds pointers, so the returned reference is to the widget itself and stays valid
    // when later additions make the vector grow.
    auto widget = std::make_shared<T>();
    // An empty label keeps the one that the widget type starts with.
    if (!label.empty()) widget->Label = label;
    Widgets.push_back(widget);
    return *widget;
}

BaseDevContent& BaseDevContent::AddButtonWidget(const std::string& label, const std::string& text, Action onClick) {
    auto& widget = Add<ButtonWidget>(label);
    widget.Text = text;
    // As in the other Add methods, the callback is only stored and not called here.
    widget.OnClick = std::move(onClick);
    return *this;
}

BaseDevContent& BaseDevContent::AddColorWidget(const std::string& label, const Color& currentColor, Delegate<void(const Color&)> onChange) {
    auto& widget = Add<ColorWidget>(label);
    widget.CurrentColor = currentColor;
    widget.OnChange = std::move(onChange);
    return *this;
}

BaseDevContent& BaseDevContent::AddDropdownWidget(const std::string& label, Options options, Delegate<void(int)> onChange, int selected,
                                                  const std::string& widgetName) {
    auto& widget = Add<DropdownWidget>(label);
    widget.Options = std::move(options);
    widget.SelectedIndex = selected;
    widget.OnChange = std::move(onChange);
    // GetWidget finds the control by this name. The other Add methods don't set one, so widgets
    // made by them must be named through Widgets before they can be looked up.
    widget.InstanceName = widgetName;
    return *this;
}

BaseDevContent& BaseDevContent::AddRadiobuttonsWidget(const std::string& label, Options options, Delegate<void(int)> onChange,
                                                      int selected) {
    auto& widget = Add<RadioButtonsWidget>(label);
    widget.Options = std::move(options);
    widget.SelectedIndex = selected;
    widget.OnChange = std::move(onChange);
    return *this;
}

BaseDevContent& BaseDevContent::AddColorSchemeWidget(Delegate<void(const Color&, int)> onChange) {
    Add<ColorSchemeWidget>("").OnChange = std::move(onChange);
    return *this;
}

BaseDevContent& BaseDevContent::AddStaticCameraPresetsWidget() {
    Add<StaticCameraPresetWidget>("");
    return *this;
}

BaseDevContent& BaseDevContent::AddInputWidget(const std::string& label, Delegate<void(const std::string&)> setValue) {
    return AddInputWidget(label, "", std::move(setValue));
}
BaseDevContent& BaseDevContent::AddInputWidget(const std::string& label, const std::string& defaultValue,
                                               Delegate<void(const std::string&)> setValue) {
    auto& widget = Add<InputWidget>(label);
    widget.defaultValue = defaultValue;
    widget.SetValue = std::move(setValue);
    return *this;
}

BaseDevContent& BaseDevContent::AddInputIntWidget(const std::string& label, Delegate<void(int)> setValue) {
    Add<InputIntWidget>(label).IntSetValue = std::move(setValue);
    return *this;
}
BaseDevContent& BaseDevContent::AddInputIntWidget(const std::string& label, int defaultValue, Delegate<void(int)> setValue) {
    AddInputIntWidget(label, std::move(setValue));
    // The call above has just appended the widget, so back() is the new field. The unchecked cast
    // relies on InputIntWidget being an InputWidget. The default is kept as text: 42 becomes the
    // two characters of "42".
    static_cast<InputWidget&>(*Widgets.back()).defaultValue = std::to_string(defaultValue);
    return *this;
}

BaseDevContent& BaseDevContent::AddInputFloatWidget(const std::string& label, Delegate<void(float)> setValue) {
    Add<InputFloatWidget>(label).FloatSetValue = std::move(setValue);
    return *this;
}
BaseDevContent& BaseDevContent::AddInputFloatWidget(const std::string& label, float defaultValue, Delegate<void(float)> setValue) {
    AddInputFloatWidget(label, std::move(setValue));
    // std::to_string writes six decimals, so 0.0000001 would become 0.000000; the round-trip
    // format keeps the value. As with the int field, back() is the widget that was just added.
    static_cast<InputWidget&>(*Widgets.back()).defaultValue = FormatRoundTrip(defaultValue);
    return *this;
}

// The common part of the three AddSwitchWidget forms. It returns the widget and not the content,
// so that each form can fill in its own callback.
SwitchWidget& BaseDevContent::AddSwitch(const std::string& label, Options items, int currentIndex) {
    auto& widget = Add<SwitchWidget>(label);
    widget.Items = std::move(items);
    widget.CurrentIndex = currentIndex;
    return widget;
}
BaseDevContent& BaseDevContent::AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                                Delegate<void(const std::string&)> onValueChange) {
    AddSwitch(label, std::move(items), currentIndex).OnValueChange = std::move(onValueChange);
    return *this;
}
BaseDevContent& BaseDevContent::AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                                Delegate<void(int)> onIndexChange) {
    AddSwitch(label, std::move(items), currentIndex).OnIndexChange = std::move(onIndexChange);
    return *this;
}
BaseDevContent& BaseDevContent::AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                                Delegate<void(int, const std::string&)> onChange) {
    AddSwitch(label, std::move(items), currentIndex).OnChange = std::move(onChange);
    return *this;
}

BaseDevContent& BaseDevContent::AddTumblerWidget(const std::string& label, bool isOn, Delegate<void(bool)> onChange) {
    auto& widget = Add<TumblerWidget>(label);
    widget.IsOn = isOn;
    widget.OnChange = std::move(onChange);
    return *this;
}

// Has neither value nor callback. It takes its place in the list like other widgets, so add it
// before those it should head.
BaseDevContent& BaseDevContent::AddSeparator(const std::string& label) {
    Add<SeparatorWidget>(label);
    return *this;
}

// The starting value comes before the range: the arguments 0, 0, 1 in the base constructor mean a
// start at 0 and a range from 0 to 1.
BaseDevContent& BaseDevContent::AddSlider(const std::string& label, float value, float minValue, float maxValue,
                                          Delegate<void(float)> onChange) {
    auto& widget = Add<SliderWidget>(label);
    widget.Value = value;
    widget.MinValue = minValue;
    widget.MaxValue = maxValue;
    widget.OnChange = std::move(onChange);
    return *this;
}

// The opacity slider is already in the list when this runs. The lambdas put off the calls to the
// pure virtual hooks until a widget is used; calling the hooks directly here would fail, since the
// derived class that implements them doesn't exist yet.
OptionalDevContent::OptionalDevContent(Options backgrounds, int currentIndex, const Color& currentColor) {
    AddButtonWidget("Unlock all", "UNLOCK", {this, [this] { OnUnlockAll(); }});
    AddTumblerWidget("UI/UX", true, {this, [this](bool isActive) { OnChangeUIUX(isActive); }});
    // The delegate type is written out to select one of the three overloads, which differ only in
    // what the callback receives.
    AddSwitchWidget("Background", std::move(backgrounds), currentIndex,
                    Delegate<void(const std::string&)>(this, [this](const std::string& name) { OnChangeBackground(name); }));
    AddColorWidget("BackgroundColor", currentColor, {this, [this](const Color& color) { OnChangeBackgroundColor(color); }});
    // Comes last, so that widgets added by a derived constructor follow this heading.
    AddSeparator("Game settings");
}

}  // namespace DevMenu
