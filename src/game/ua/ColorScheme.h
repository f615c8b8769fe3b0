#pragma once
#include "engine/base/OrderedMap.h"
#include "engine/render/Material.h"

namespace UaMenu::ColorSchemeEditor {

using Engine::Color;
using Engine::Ref;

class ColorScheme;
struct Target;

enum class TargetTypes { MaterialSet, LineRenderer, TrailRenderer, SpriteRenderer, UiGraphic };
REFLECT_ENUM(TargetTypes, MaterialSet, LineRenderer, TrailRenderer, SpriteRenderer, UiGraphic)

/// A material, and for each parameter of the set the name of the material's colour that it controls. The lists of a
/// set's materials may have different lengths.
struct MaterialAdapter {
    Ref<Engine::Material> material;
    std::vector<std::string> shaderParams;
    REFLECT_RECORD(MaterialAdapter, material, shaderParams)
};

/// Materials that are coloured together.
struct MaterialSet {
    std::vector<MaterialAdapter> adapters;
    std::vector<std::string> displayParams;  // parameter names; an empty one is replaced by the first material's colour name

    std::vector<std::string> DisplayNames() const;
    std::vector<Engine::Material*> Materials() const;
    /// Call this after changing the materials of a target's set: it then has as many parameters as their longest list.
    void RecalculateDisplayParams(ColorScheme& colorScheme, const Target& target);
    REFLECT_RECORD(MaterialSet, adapters, displayParams)
};

/// An object with one or more adjustable colours. Each colour has an id: the target's id, a dot and an index.
struct Target {
    static constexpr char IdClue = '.';
    inline static const std::vector<std::string> TrailParams{"startColor", "endColor"}, SpriteParams{"color"};

    Target();
    std::string displayName;
    std::string id;  // must not contain a dot
    TargetTypes type = TargetTypes::MaterialSet;
    MaterialSet materialSet;

    std::vector<std::string> ShaderParams() const;
    /// nullopt for a negative index or an unknown name.
    std::optional<std::string> GetColorId(int paramIndex) const;
    std::optional<std::string> GetColorId(std::string_view paramName) const;
    static std::string ColorIdToTargetId(const std::string& colorId) { return colorId.substr(0, colorId.find(IdClue)); }

    REFLECT_RECORD(Target, displayName, id, type, materialSet)
};
using TargetPtr = std::shared_ptr<Target>;

/// One colour for each id in the scheme.
struct ColorSchemePreset {
    ColorSchemePreset();
    std::string displayName;
    std::string id;  // unique and constant, since saved changes refer to it
    Engine::OrderedMap<std::string, Color> colors;

    const Color& GetColor(const std::string& colorId) const { return colors.at(colorId); }
    void SetColor(const std::string& colorId, const Color& color) { colors[colorId] = color; }

    REFLECT_RECORD(ColorSchemePreset, displayName, id, colors)
};

/// Targets with several presets of colours, one of which is active. Every preset has all colours of all targets.
class ColorScheme {
public:
    ColorScheme();
    explicit ColorScheme(std::string displayName) : ColorScheme() { this->displayName = std::move(displayName); }

    std::string displayName;
    std::string id;  // unique and constant, like a preset's
    std::vector<TargetPtr> targets;
    std::vector<ColorSchemePreset> presets;
    int activePreset = 0;

    Target* GetTarget(const std::string& targetId) const;
    const Color& GetColor(const std::string& colorId) const;

    /// Notifies all listeners, which then follow this scheme. Throws an out-of-range error for an invalid index.
    void SetActivePreset(int index);
    /// Changes to the active preset are visible immediately, others when their preset is selected.
    void SetColor(int preset, const std::string& colorId, const Color& color);
    void SetColor(int preset, const Target& target, int paramIndex, const Color& color);

    // For creating schemes. New colours are white.
    void AddPreset();
    void RemovePreset(int index);
    void AddTarget(const TargetPtr& target);
    void RemoveTarget(const TargetPtr& target);
    void AddParamToTarget(const Target& target);
    void RemoveParamFromTarget(const Target& target);
    /// Completes schemes written by hand: colours that a preset doesn't mention are white.
    void AfterRead();

    REFLECT_RECORD(ColorScheme, displayName, id, targets, presets, activePreset)
};

}  // namespace UaMenu::ColorSchemeEditor
