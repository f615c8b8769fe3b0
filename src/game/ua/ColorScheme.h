#pragma once
#include "engine/base/OrderedMap.h"
#include "engine/render/Material.h"

namespace UaMenu::ColorSchemeEditor {

using Engine::Color;
using Engine::Ref;

class ColorScheme;

enum class TargetTypes { MaterialSet, LineRenderer, TrailRenderer, SpriteRenderer, UiGraphic };
REFLECT_ENUM(TargetTypes, MaterialSet, LineRenderer, TrailRenderer, SpriteRenderer, UiGraphic)

/// A material, and for each parameter of its set the colour of it that follows. A list may be shorter than others.
struct MaterialAdapter {
    Ref<Engine::Material> material;
    std::vector<std::string> shaderParams;
    REFLECT_RECORD(MaterialAdapter, material, shaderParams)
};

/// Materials that are coloured as one.
struct MaterialSet {
    std::vector<MaterialAdapter> adapters;
    std::vector<std::string> displayParams;  // names of the parameters; an empty one is that of the first material's colour

    std::vector<std::string> DisplayNames() const;
    REFLECT_RECORD(MaterialSet, adapters, displayParams)
};

/// Something that is coloured, by one colour or several. Each colour has an id: the target's, a point and its place.
struct Target {
    static constexpr char IdClue = '.';

    Target();
    std::string displayName;
    std::string id;  // without a point
    TargetTypes type = TargetTypes::MaterialSet;
    MaterialSet materialSet;

    std::vector<std::string> ShaderParams() const;
    /// None for a place below 0 and for a name that it does not have.
    std::optional<std::string> GetColorId(int paramIndex) const;
    std::optional<std::string> GetColorId(std::string_view paramName) const;
    static std::string ColorIdToTargetId(const std::string& colorId) { return colorId.substr(0, colorId.find(IdClue)); }

    REFLECT_RECORD(Target, displayName, id, type, materialSet)
};
using TargetPtr = std::shared_ptr<Target>;

/// A colour for everything that a scheme can colour.
struct ColorSchemePreset {
    ColorSchemePreset();
    std::string displayName;
    std::string id;
    Engine::OrderedMap<std::string, Color> colors;

    REFLECT_RECORD(ColorSchemePreset, displayName, id, colors)
};

/// Targets, and several sets of colours for them, one of which is seen. Every preset has each colour of each target.
class ColorScheme {
public:
    ColorScheme();
    explicit ColorScheme(std::string displayName) : ColorScheme() { this->displayName = std::move(displayName); }

    std::string displayName;
    std::string id;
    std::vector<TargetPtr> targets;
    std::vector<ColorSchemePreset> presets;
    int activePreset = 0;

    Target* GetTarget(const std::string& targetId) const;
    const Color& GetColor(const std::string& colorId) const;

    /// Tells everybody, who then follows this scheme. An out-of-range error for a preset that is not there.
    void SetActivePreset(int index);
    /// What is seen changes at once; other presets show it when they are chosen.
    void SetColor(int preset, const std::string& colorId, const Color& color);

    // For whoever puts a scheme together. New colours are white.
    void AddPreset();
    void RemovePreset(int index);
    void AddTarget(const TargetPtr& target);
    void RemoveTarget(const TargetPtr& target);
    void AddParamToTarget(const Target& target);
    void RemoveParamFromTarget(const Target& target);
    /// After the materials of a target have changed: it has as many parameters as the longest of them.
    void RecalculateDisplayParams(Target& target);

    REFLECT_RECORD(ColorScheme, displayName, id, targets, presets, activePreset)
};

}  // namespace UaMenu::ColorSchemeEditor
