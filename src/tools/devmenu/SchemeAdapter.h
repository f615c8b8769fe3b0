#pragma once
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"

namespace ColorSchemeEditor {

using Engine::Color;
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

/// Gives a gradient these colours at its ends.
void SetEnds(Engine::Gradient& gradient, const Colors& colors);

/// For everything else: an asset that knows how.
class SchemeAdapter : public Engine::Asset, public IColorAccess {
public:
    int ColorsCount() const override { return 1; }
    void SetColor(Engine::Object*, const Colors&) const override {}
    std::optional<Colors> GetColor(const Engine::Object*) const override { return std::nullopt; }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
    REFLECT(SchemeAdapter, Engine::Asset)
};

}  // namespace ColorSchemeEditor
