#pragma once
#include "engine/base/Color.h"
#include "engine/base/Delegate.h"
#include "engine/scene/SceneObject.h"

namespace DevMenu {

using Engine::Delegate;

/// A control of the older menu as its content describes it: its name, what it begins with, and whom it tells.
class Widget : public Engine::Object {
public:
    std::string Label;
    std::string InstanceName;  // to find the control by

    /// None until the menu has made it.
    Engine::SceneObject* InstantiatedWidget() const { return instantiatedWidget; }
    void SetInstantiatedWidget(Engine::SceneObject* value);
    /// Letters that have an outline take that of the settings.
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

/// Tells whoever is there of the three.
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

/// A text, or what a kind of its own makes of it.
struct InputWidget : Widget {
    std::string defaultValue;  // shown while nothing is written
    Delegate<void(const std::string&)> SetValue;
    virtual void DefaultChangeValue(const std::string&) {}
};

/// Whole numbers. Any other text changes nothing.
struct InputIntWidget final : InputWidget {
    Delegate<void(int)> IntSetValue;
    void DefaultChangeValue(const std::string& text) override;
};

/// The same for all numbers.
struct InputFloatWidget final : InputWidget {
    Delegate<void(float)> FloatSetValue;
    void DefaultChangeValue(const std::string& text) override;
};

/// The colours of ColorSchemeStorage.
struct ColorSchemeWidget final : Widget {
    ColorSchemeWidget() { Label = "Color schemes"; }
    Delegate<void(const Engine::Color&, int schemeId)> OnChange;
};

/// The scene's cameras.
struct StaticCameraPresetWidget final : Widget {};

}  // namespace DevMenu
