/*
 * Holds a colour together with its default and a folded state, and shows them in a header with a
 * picker below. The view's controls change only the model, through SetValue and SetIsCollapsed.
 * What is visible is then set in ShowModel.
 */
#pragma once
#include "tools/menu/ColorPicker.h"
#include "tools/menu/ColorSwatch.h"
#include "tools/menu/Foldable.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A colour with a fold-out editor.
class ColorModel final : public ValueModel<Engine::Color> {
public:
    // The initial value is also the default, so reverting returns to it unless SetDefaultColor is
    // called.
    explicit ColorModel(std::string label = {}, Engine::Color value = {}, Callback onChange = {})
        : ValueModel(std::move(label), value, std::move(onChange)), defaultColor(value) {}

    const Engine::Color& DefaultColor() const { return defaultColor; }
    void SetDefaultColor(const Engine::Color& value) { defaultColor = value; }
    bool IsCollapsed() const { return isCollapsed; }
    void SetIsCollapsed(bool value);

private:
    Engine::Color defaultColor;
    // Not among the reflected properties below, unlike the two colours.
    bool isCollapsed = true;
    REFLECT(ColorModel, WidgetModel, Property(Value), Property(DefaultColor))
};

class ColorView final : public ViewOf<ColorModel> {
public:
    void RevertColor() { model->SetValue(model->DefaultColor()); }
    void SetEditorState(bool isOpen) { model->SetIsCollapsed(!isOpen); }

protected:
    void ShowModel(const ColorModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Button> header, revertButton;
    ColorSwatch swatch;
    Engine::Ref<ColorPicker> colorPicker;
    Foldable editor;
    REFLECT(ColorView, WidgetView, header, revertButton, swatch, colorPicker, editor)
};

}  // namespace UaMenu::V2
