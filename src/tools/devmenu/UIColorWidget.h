/*
 * Combines a colour picker, a swatch and an opacity slider in one control. Init connects them and
 * sets the first colour; afterwards, SetCurrentColor changes it from code and OnColorChanged adds
 * more listeners.
 */
#pragma once
#include "tools/devmenu/UISliderWidget.h"
#include "tools/menu/ColorPicker.h"
#include "tools/menu/ColorSwatch.h"
#include "tools/menu/Foldable.h"

namespace DevMenu {

/// A colour with a fold-out editor and an opacity slider.
class UIColorWidget final : public UIWidgetFor<ColorWidget> {
public:
    // The callback may be empty. Each call adds listeners, so use SetCurrentColor for later
    // updates. This overload would hide those of the base class without the using-declaration.
    void Init(const std::string& name, const Engine::Color& currentColor, const Delegate<void(const Engine::Color&)>& onChange);
    using UIWidgetFor::Init;
    /// Without notifying listeners.
    void SetCurrentColor(const Engine::Color& value);
    /// Adds a listener.
    void OnColorChanged(const Delegate<void(const Engine::Color&)>& listener) { colorPicker->ValueChanged.Add(listener); }

protected:
    void Show(ColorWidget& widget) override { Init(widget.Label, widget.CurrentColor, widget.OnChange); }

private:
    void AlphaSlider_OnChanged(float alpha);

    Engine::Ref<Engine::Button> header;
    UaMenu::V2::ColorSwatch swatch;
    Engine::Ref<UaMenu::V2::ColorPicker> colorPicker;
    Engine::Ref<UISliderWidget> alphaSlider;
    UaMenu::V2::Foldable editor;
    REFLECT(UIColorWidget, UIWidget, header, swatch, colorPicker, alphaSlider, editor)
};

}  // namespace DevMenu
