#pragma once
#include "tools/devmenu/SchemeAdapter.h"

namespace ColorSchemeEditor {

using Engine::Ref;

/// A set of colours. Where a gradient can be shown they are its ends.
struct ColorSchemePreset {
    explicit ColorSchemePreset(int colorsNumber = 0) : Colors(static_cast<size_t>(colorsNumber), Engine::White) {}
    std::string PresetAlias;
    ColorSchemeEditor::Colors Colors;
    Engine::Gradient Gradient;

    Engine::Gradient GradientBetweenColors() const;
    REFLECT_RECORD(ColorSchemePreset, PresetAlias, Colors, Gradient)
};

/// One thing, or all that are marked with one number, and several sets of colours for it.
class ColorScheme {
public:
    ColorScheme() = default;
    ColorScheme(std::string schemeName, int schemeId);

    std::string schemeName;
    SchemeType schemeType = SchemeType::None;
    Ref<Engine::Object> target;  // when the number is 0
    int targetId = 0;
    Ref<SchemeAdapter> schemeAdapter;  // for kinds that have no access of their own
    std::vector<ColorSchemePreset> colorSchemes;
    int schemeId = -1;

    SchemeType Type() const;
    /// None for a kind without one.
    const IColorAccess* ColorAccess() const;
    bool HasGradient() const { return ColorAccess() && ColorAccess()->IsGradientApplicable(); }

    void Apply(const ColorSchemePreset& preset);
    /// Everything as it was before it was coloured for the first time.
    void RevertChanges();

private:
    std::vector<Engine::Object*> FindTargets() const;

    struct Original {
        Ref<Engine::Object> target;
        Colors colors;
        std::optional<Engine::Gradient> gradient;
    };
    std::vector<Original> originals;
    REFLECT_RECORD(ColorScheme, schemeName, schemeType, target, targetId, schemeAdapter, colorSchemes, schemeId)
};

}  // namespace ColorSchemeEditor
