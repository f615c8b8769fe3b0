#pragma once
#include "engine/base/JsonConverter.h"

namespace Modules::Vessik::Serialization {

using Engine::JsonConverter;

/// Writes colours as objects with r, g, b and a, all of which are required: floats for Color, 0 to 255 for Color32. The
/// values aren't converted between the two.
class ColorConverter final : public JsonConverter {
public:
    bool CanConvert(const Engine::TypeInfo& objectType) const override;
    Engine::Json WriteJson(Engine::ValueRef value) const override;
    Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const override;
};

/// Writes vectors as objects with x, y, z and w. When reading, missing ones are 0.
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

/// Both converters, for external data.
const Engine::JsonConverters& ColorAndVectorConverters();

}  // namespace Modules::Vessik::Serialization
