#pragma once
#include "engine/base/Event.h"
#include "game/ua/ColorScheme.h"

namespace UaMenu::ColorSchemeEditor {

class ColorScheme;

/// All colour schemes, for recording videos in other colours. Loaded from content/ColorSchemeManager.json; does
/// nothing without that file.
class ColorSchemeManager final : public Engine::Asset {
public:
    static Engine::Event<const ColorScheme&, const std::string&>& OnColorChanged();  // with the target's id
    static Engine::Event<const ColorScheme&>& OnPresetChanged();

    static ColorSchemeManager* Instance();
    static ColorScheme* GetScheme(const std::string& colorSchemeId);
    /// With the latest changes, which the menu makes in copies.
    static const ColorScheme* GetCurrentScheme(const std::string& colorSchemeId);

    std::vector<ColorScheme> colorSchemes;

    /// These recolour the materials, and then notify other listeners.
    static void PresetChanged(const ColorScheme& colorScheme);
    static void ColorChanged(const ColorScheme& colorScheme, const std::string& targetId);
    /// Only recolours the materials: those of a target, or all if its id is empty.
    static void ApplyColorToMaterials(const ColorScheme& colorScheme, const std::string& targetId);

    REFLECT(ColorSchemeManager, Engine::Asset, colorSchemes)
};

}  // namespace UaMenu::ColorSchemeEditor
