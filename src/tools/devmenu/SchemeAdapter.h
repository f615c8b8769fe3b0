#pragma once
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"

namespace ColorSchemeEditor {

using Engine::Color;
using Colors = std::vector<Color>;

enum class SchemeType { None, Material, UiImage, LineRenderer, TextMesh, Glyphix };
REFLECT_ENUM(SchemeType, None, Material, UiImage, LineRenderer, TextMesh, Glyphix)

/// Reads and writes the colours of one type of object; ignores other types.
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

    /// For types with built-in support; null for others.
    static const IColorAccess* Find(SchemeType type);
};

/// Sets the colours at a gradient's ends.
void SetEnds(Engine::Gradient& gradient, const Colors& colors);

/// For all other types: an asset that accesses their colours.
class SchemeAdapter : public Engine::Asset, public IColorAccess {
public:
    int ColorsCount() const override { return 1; }
    void SetColor(Engine::Object*, const Colors&) const override {}
    std::optional<Colors> GetColor(const Engine::Object*) const override { return std::nullopt; }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
    REFLECT(SchemeAdapter, Engine::Asset)
};

}  // namespace ColorSchemeEditor
