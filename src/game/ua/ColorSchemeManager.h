#pragma once
#include "engine/base/Event.h"
#include "game/ua/ColorScheme.h"

namespace UaMenu::ColorSchemeEditor {

class ColorScheme;

/// All schemes, for whoever films the scene in other colours. They stand in content/ColorSchemeManager.json; without it nothing
/// happens.
class ColorSchemeManager final : public Engine::Asset {
public:
    static Engine::Event<const ColorScheme&, const std::string&>& OnColorChanged();  // with the target's id
    static Engine::Event<const ColorScheme&>& OnPresetChanged();

    static ColorSchemeManager* Instance();
    static const ColorScheme* GetScheme(const std::string& colorSchemeId);

    const std::vector<ColorScheme>& ColorSchemes() const { return colorSchemes; }

    /// Paint the materials, then tell those who paint something else.
    static void PresetChanged(const ColorScheme& colorScheme);
    static void ColorChanged(const ColorScheme& colorScheme, const std::string& targetId);

private:
    static void ApplyColorToMaterials(const ColorScheme& colorScheme, const std::string& targetId);

    std::vector<ColorScheme> colorSchemes;
    REFLECT(ColorSchemeManager, Engine::Asset, colorSchemes)
};

}  // namespace UaMenu::ColorSchemeEditor
