#pragma once
#include "game/ua/ColorScheme.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DropdownView.h"

namespace UaMenu::V2 {

using ColorSchemeEditor::ColorScheme;

/// Chooses a preset of colours for the scene and changes single ones. It works on copies: what it changed is kept with the
/// menu's other values, and the file of the schemes stays as it is.
class ColorSchemeModel final : public WidgetModel {
public:
    ColorSchemeModel() { id = "color_scheme_model"; }

    Engine::Json Serialize(const Engine::JsonConverters& converters) override;
    void Populate(const Engine::Json& entry, const Engine::JsonConverters& converters) override;

    REFLECT(ColorSchemeModel, WidgetModel)
};

class ColorSchemeView final : public ViewOf<ColorSchemeModel> {
public:
    std::vector<ColorScheme>& ColorSchemes() { return colorSchemes; }

protected:
    void ShowModel(const ColorSchemeModel&) override {}
    void ListenToControls() override;

private:
    /// Chooses an entry anew, even when it is the one that was chosen before.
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
