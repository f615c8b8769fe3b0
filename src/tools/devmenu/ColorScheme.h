#pragma once
#include "tools/devmenu/SchemeAdapter.h"

namespace ColorSchemeEditor {

using Engine::Ref;

/// A set of colours. For gradients they are the two ends.
struct ColorSchemePreset {
    explicit ColorSchemePreset(int colorsNumber = 0) : Colors(static_cast<size_t>(colorsNumber), Engine::White) {}
    std::string PresetAlias;
    ColorSchemeEditor::Colors Colors;
    Engine::Gradient Gradient;

    Engine::Gradient GradientBetweenColors() const;
    REFLECT_RECORD(ColorSchemePreset, PresetAlias, Colors, Gradient)
};

/// A colour scheme of the older menu: one object, or all objects marked with the same id, with several presets.
class ColorScheme {
public:
    ColorScheme() = default;
    ColorScheme(std::string schemeName, int schemeId);

    std::string schemeName;
    ColorSchemeEditor::SchemeType schemeType = ColorSchemeEditor::SchemeType::None;
    Ref<Engine::Object> target;  // used if the id is 0
    int targetId = 0;
    Ref<SchemeAdapter> schemeAdapter;  // for types without built-in support
    int schemeId = -1;

    std::vector<ColorSchemePreset>& Presets() { return colorSchemes; }
    /// If it is None and the target is a material, it becomes Material.
    ColorSchemeEditor::SchemeType SchemeType();
    /// Null if the type isn't supported.
    const IColorAccess* ColorAccess();
    bool IsNeedDrawGradient() { return ColorAccess() && ColorAccess()->IsGradientApplicable(); }

    void Apply(const ColorSchemePreset& preset);
    /// Restores the colours from before the first change.
    void RevertChanges();

private:
    std::vector<Engine::Object*> FindTargets() const;

    struct Original {
        Ref<Engine::Object> target;
        Colors colors;
        std::optional<Engine::Gradient> gradient;
    };
    std::vector<ColorSchemePreset> colorSchemes;
    std::vector<Original> originals;
    REFLECT_RECORD(ColorScheme, schemeName, schemeType, target, targetId, schemeAdapter, colorSchemes, schemeId)
};

}  // namespace ColorSchemeEditor
