#pragma once
#include "engine/ui/Dropdown.h"
#include "engine/ui/RawImage.h"
#include "tools/devmenu/ColorScheme.h"
#include "tools/devmenu/UIColorWidget.h"

namespace DevMenu {

struct ShaderUtils {
    /// A strip of a gradient, column by column.
    static std::shared_ptr<Engine::Texture> GenerateTextureFromGradient(const Engine::Gradient& gradient, int width, int height);
};

/// Chooses a scheme of ColorSchemeStorage, a set of its colours and one of them, and changes that. What is coloured shows it
/// at once; it lasts for the run.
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
    Engine::Ref<Engine::SceneObject> gradientRow;  // with all that lies round it
    std::shared_ptr<Engine::Texture> gradient;

    ColorSchemeEditor::ColorScheme* currentScheme = nullptr;
    ColorSchemeEditor::ColorSchemePreset* currentPreset = nullptr;
    int currentAdapterProperty = -1;
    Delegate<void(const Engine::Color&, int schemeId)> onColorChangedCallback;
    bool hasChosen = false;

    REFLECT(UIColorSchemesWidget, UIWidget, schemesList, presetsList, propertiesList, colorWidget, revertButton, gradientImage, gradientRow)
};

}  // namespace DevMenu
