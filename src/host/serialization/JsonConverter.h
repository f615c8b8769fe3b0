#pragma once
#include "engine/base/JsonConverter.h"

namespace Modules::Vessik::Serialization {

using Engine::JsonConverter;

/// Colours as objects of four channels: floats as they are, bytes from 0 to 255. Nothing is scaled, and
/// no channel may be missing.
class ColorConverter final : public JsonConverter {
public:
    bool CanConvert(const Engine::TypeInfo& objectType) const override;
    Engine::Json WriteJson(Engine::ValueRef value) const override;
    Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const override;
};

/// Vectors as objects of x, y, z and w; a missing one is 0.
class VectorConverter final : public JsonConverter {
public:
    bool EnableVector2 = true;
    bool EnableVector3 = true;
    bool EnableVector4 = true;

    VectorConverter() = default;
    VectorConverter(bool enableVector2, bool enableVector3, bool enableVector4)
        : EnableVector2(enableVector2), EnableVector3(enableVector3), EnableVector4(enableVector4) {}

    bool CanConvert(const Engine::TypeInfo& objectType) const override;
    /// None for everything that is no vector.
    Engine::Json WriteJson(Engine::ValueRef value) const override;
    Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const override;
};

}  // namespace Modules::Vessik::Serialization
