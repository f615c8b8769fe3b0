#pragma once
#include "engine/base/Json.h"

namespace Modules::Vessik::Serialization {

/// Reads and writes values of some types in a form of their own.
class JsonConverter {
public:
    virtual ~JsonConverter() = default;
    virtual bool CanConvert(const Engine::TypeInfo& objectType) const = 0;
    virtual Engine::Json WriteJson(Engine::ValueRef value) const = 0;
    /// A format error when the document holds something else.
    virtual Engine::Any ReadJson(const Engine::Json& json, const Engine::TypeInfo& objectType) const = 0;
};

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
