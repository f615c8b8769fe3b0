#pragma once
#include "engine/base/Color.h"
#include "engine/base/Delegate.h"
#include "engine/scene/SceneObject.h"

namespace DevMenu {

using Engine::Delegate;

/// Describes a control of the older menu: its name, initial value and callbacks.
class Widget : public Engine::Object {
public:
    std::string Label;
    std::string InstanceName;  // for finding the control

    /// Null until the menu has created it.
    Engine::SceneObject* InstantiatedWidget() const { return instantiatedWidget; }
    void SetInstantiatedWidget(Engine::SceneObject* value);
    /// Applies the outline from the settings to texts that have one.
    void UpdateOutlineColor() const;

private:
    Engine::Ref<Engine::SceneObject> instantiatedWidget;
};

struct ButtonWidget final : Widget {
    std::string Text;
    Engine::Action OnClick;
};

struct ColorWidget final : Widget {
    Engine::Color CurrentColor;
    Delegate<void(const Engine::Color&)> OnChange;
};

struct DropdownWidget final : Widget {
    std::vector<std::string> Options;
    int SelectedIndex = -1;
    Delegate<void(int)> OnChange;
};

struct RadioButtonsWidget final : Widget {
    std::vector<std::string> Options;
    int SelectedIndex = 0;
    Delegate<void(int)> OnChange;
};

/// Calls whichever of the three callbacks are set.
struct SwitchWidget final : Widget {
    std::vector<std::string> Items;
    int CurrentIndex = 0;
    Delegate<void(int, const std::string&)> OnChange;
    Delegate<void(const std::string&)> OnValueChange;
    Delegate<void(int)> OnIndexChange;
};

struct TumblerWidget final : Widget {
    bool IsOn = false;
    Delegate<void(bool)> OnChange;
};

struct SliderWidget final : Widget {
    float Value = 0, MinValue = 0, MaxValue = 1;
    Delegate<void(float)> OnChange;
};

struct SeparatorWidget final : Widget {};

/// A text field; derived types convert the text.
struct InputWidget : Widget {
    std::string defaultValue;  // shown while it is empty
    Delegate<void(const std::string&)> SetValue;
    virtual void DefaultChangeValue(const std::string&) {}
};

/// Integers only; any other text is ignored.
struct InputIntWidget final : InputWidget {
    Delegate<void(int)> IntSetValue;
    void DefaultChangeValue(const std::string& text) override;
};

/// Any number; other text is ignored.
struct InputFloatWidget final : InputWidget {
    Delegate<void(float)> FloatSetValue;
    void DefaultChangeValue(const std::string& text) override;
};

/// Edits the colours of ColorSchemeStorage.
struct ColorSchemeWidget final : Widget {
    ColorSchemeWidget() { Label = "Color schemes"; }
    Delegate<void(const Engine::Color&, int schemeId)> OnChange;
};

/// Controls the scene's cameras.
struct StaticCameraPresetWidget final : Widget {};

}  // namespace DevMenu
