#pragma once
#include "engine/base/Curve.h"
#include "engine/scene/SceneObject.h"
#include "framework/singletons/ScriptableSingleton.h"

/// Colours that the older menu can change, one kind of thing at a time. They stand in content/ColorSchemeStorage.json.
namespace ColorSchemeEditor {

using Engine::Color;
using Engine::Ref;
using Colors = std::vector<Color>;

enum class SchemeType { None, Material, UiImage, LineRenderer, TextMesh, Glyphix };
REFLECT_ENUM(SchemeType, None, Material, UiImage, LineRenderer, TextMesh, Glyphix)

/// Reads and writes the colours of one kind of thing. Others are left alone.
class IColorAccess {
public:
    virtual ~IColorAccess() = default;
    virtual bool IsGradientApplicable() const { return false; }
    virtual int ColorsCount() const = 0;
    virtual void SetColor(Engine::Object* target, const Colors& colors) const = 0;
    virtual std::optional<Colors> GetColor(const Engine::Object* target) const = 0;
    virtual std::string GetColorFieldNameByIndex(int index) const = 0;
    virtual void SetGradient(Engine::Object*, const Engine::Gradient&) const {}
    virtual std::optional<Engine::Gradient> GetGradient(const Engine::Object*) const { return std::nullopt; }

    /// For the kinds that need no adapter; none for others.
    static const IColorAccess* Find(SchemeType type);
};

/// For everything else: an asset that knows how.
class SchemeAdapter : public Engine::Asset, public IColorAccess {
public:
    int ColorsCount() const override { return 1; }
    void SetColor(Engine::Object*, const Colors&) const override {}
    std::optional<Colors> GetColor(const Engine::Object*) const override { return std::nullopt; }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
    REFLECT(SchemeAdapter, Engine::Asset)
};

/// Colours of a material, by their names.
class MaterialSchemeAdapter final : public SchemeAdapter {
public:
    std::vector<std::string> shaderProperties;
    int ColorsCount() const override { return static_cast<int>(shaderProperties.size()); }
    void SetColor(Engine::Object* target, const Colors& colors) const override;
    std::optional<Colors> GetColor(const Engine::Object* target) const override;
    std::string GetColorFieldNameByIndex(int index) const override;
    REFLECT(MaterialSchemeAdapter, SchemeAdapter, shaderProperties)
};

/// A set of colours. Where a gradient can be shown they are its ends.
struct ColorSchemePreset {
    explicit ColorSchemePreset(int colorsNumber = 0) : Colors(static_cast<size_t>(colorsNumber), Engine::White) {}
    std::string PresetAlias;
    ColorSchemeEditor::Colors Colors;
    Engine::Gradient Gradient;

    Engine::Gradient GradientBetweenColors() const;
    REFLECT_RECORD(ColorSchemePreset, PresetAlias, Colors, Gradient)
};

/// Marks something in the scene for the scheme with that target id.
class ColorSchemeTargetMarker final : public Engine::Component {
public:
    Engine::Component* Target() const { return target; }
    int Id() const { return id; }

private:
    Ref<Engine::Component> target;
    int id = 0;
    REFLECT(ColorSchemeTargetMarker, Engine::Component, target, id)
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

class ColorSchemeStorage final : public Modules::General::ScriptableSingleton<ColorSchemeStorage> {
public:
    std::vector<ColorScheme> schemes;
    int GetMaxSchemeId() const;
    REFLECT(ColorSchemeStorage, Engine::Asset, schemes)
};

}  // namespace ColorSchemeEditor
