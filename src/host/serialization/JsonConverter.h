#pragma once
#include "engine/base/JsonConverter.h"

namespace Modules::Vessik::Serialization {

using Engine::JsonConverter;

/// Colours as objects with four channels: floats unchanged, bytes from 0 to 255. There is no conversion between
/// the two, and all channels are required.
class ColorConverter final : public JsonConverter {
public:
    bool CanConvert(const Engine::TypeInfo& objectType) const override;
    Engine::Json WriteJson(Engine::ValueRef value) const override;
    Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const override;
};

/// Vectors as objects with x, y, z and w; missing ones are 0.
class VectorConverter final : public JsonConverter {
public:
    bool EnableVector2 = true;
    bool EnableVector3 = true;
    bool EnableVector4 = true;

    VectorConverter() = default;
    VectorConverter(bool enableVector2, bool enableVector3, bool enableVector4)
        : EnableVector2(enableVector2), EnableVector3(enableVector3), EnableVector4(enableVector4) {}

    bool CanConvert(const Engine::TypeInfo& objectType) const override;
    /// Null for everything that isn't a vector.
    Engine::Json WriteJson(Engine::ValueRef value) const override;
    Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const override;
};

}  // namespace Modules::Vessik::Serialization
