#pragma once
#include "game/ua/ColorScheme.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DropdownView.h"

namespace UaMenu::V2 {

using ColorSchemeEditor::ColorScheme;

/// Applies colour presets to the scene and edits individual colours. It works on copies: changes are saved with
/// the menu's other values, and the schemes' file stays the same.
class ColorSchemeModel final : public WidgetModel {
public:
    ColorSchemeModel() { id = "color_scheme_model"; }

    /// The edited copies; null without a view.
    std::vector<ColorScheme>* ColorSchemes() const;
    /// Restores the colours of those presets that still exist.
    void PopulateData(const Engine::Json& colorSchemes);

    Engine::Json Serialize() override;
    void Populate(const Engine::Json& entry) override;

    REFLECT(ColorSchemeModel, WidgetModel)
};

class ColorSchemeView final : public ViewOf<ColorSchemeModel> {
public:
    std::vector<ColorScheme>& ColorSchemes() { return colorSchemes; }

protected:
    void ShowModel(const ColorSchemeModel&) override {}
    void ListenToControls() override;

private:
    /// Selects an entry, even if it is already selected.
    static void Fill(DropdownModel& list, std::vector<std::string> options, int index);
    void OnColorSchemeChanged(int index);
    void OnPresetChanged(int index);
    void OnTargetChanged(int index);
    void OnPropertyChanged(int index);
    void OnColorChanged(const Engine::Color& color);
    void ActualizeColor();

    Engine::Ref<DropdownView> schemesList, presetsList, targetsList, propertiesList;
    Engine::Ref<ColorView> colorWidget;
    DropdownModel schemesModel{"Цветовая схема"}, presetsModel{"Пресет"}, targetsModel{"Целевой объект"}, propertiesModel{"Параметр"};
    ColorModel colorWidgetModel{"Цвет"};

    std::vector<ColorScheme> colorSchemes;
    ColorScheme* currentScheme = nullptr;
    const ColorSchemeEditor::Target* currentTarget = nullptr;
    int currentParameterIndex = 0;
    bool isInitialized = false;

    REFLECT(ColorSchemeView, WidgetView, schemesList, presetsList, targetsList, propertiesList, colorWidget)
};

}  // namespace UaMenu::V2
