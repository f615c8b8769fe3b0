#pragma once
#include "engine/ui/Dropdown.h"
#include "engine/ui/RawImage.h"
#include "tools/devmenu/ColorScheme.h"
#include "tools/devmenu/UIColorWidget.h"

namespace DevMenu {

struct ShaderUtils {
    /// Renders a gradient as a strip.
    static std::shared_ptr<Engine::Texture> GenerateTextureFromGradient(const Engine::Gradient& gradient, int width, int height);
};

/// Selects a scheme from ColorSchemeStorage, one of its presets and a colour in it, and edits that colour.
/// Changes are visible immediately and last until the game ends.
class UIColorSchemesWidget final : public UIWidgetFor<ColorSchemeWidget> {
protected:
    void Show(ColorSchemeWidget& widget) override;
    void OnLateUpdate() override;

private:
    void OnChangeColorScheme(int index);
    void SetupSchemeControls();
    void OnChangePreset(int index);
    void OnAdapterPropertyChanged(int index);
    void OnColorChanged(const Engine::Color& color);
    void OnRevertPreset();
    void ShowGradient();

    Engine::Ref<Engine::Dropdown> schemesList, presetsList, propertiesList;
    Engine::Ref<UIColorWidget> colorWidget;
    Engine::Ref<Engine::Button> revertButton;
    Engine::Ref<Engine::RawImage> gradientImage;
    Engine::Ref<Engine::SceneObject> gradientRow;  // contains the image
    std::shared_ptr<Engine::Texture> gradient;

    ColorSchemeEditor::ColorScheme* currentScheme = nullptr;
    ColorSchemeEditor::ColorSchemePreset* currentPreset = nullptr;
    int currentAdapterProperty = -1;
    Delegate<void(const Engine::Color&, int schemeId)> onColorChangedCallback;
    bool wasOpened = false;

    REFLECT(UIColorSchemesWidget, UIWidget, schemesList, presetsList, propertiesList, colorWidget, revertButton, gradientImage, gradientRow)
};

}  // namespace DevMenu
