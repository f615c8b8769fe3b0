#pragma once
#include "engine/base/JsonConverter.h"
#include "engine/base/Reflect.h"
#include "host/serialization/ISerializer.h"

namespace Modules::Vessik::Serialization {

struct JsonSerializerSettings {
    Engine::JsonConverters Converters;
    bool IsIndented = false;
    bool SkipWrongMembers = false;  // logs them and reads the others, instead of failing
};
using JsonSerializerSettingsPtr = std::shared_ptr<JsonSerializerSettings>;

/// Base class of the serializers, which write objects by member name. When reading, nested objects and lists replace
/// the defaults instead of being merged with them, and unknown names are ignored. Files can't choose classes: an object
/// behind a pointer is read as the pointer's class, without what a derived class adds.
class JsonSerializerBase : public Engine::Object, public IStreamSerializer, public IStringSerializer {
public:
    /// Contains the ColorConverter only.
    static JsonSerializerSettingsPtr CreateDefaultSettings();

protected:
    explicit JsonSerializerBase(JsonSerializerSettingsPtr settings) : settings(settings ? settings : CreateDefaultSettings()) {}
    Engine::Json ToTree(Engine::ValueRef value) const;
    Engine::Any FromTree(const Engine::Json& json, const Engine::TypeInfo& type) const;

    const JsonSerializerSettingsPtr settings;  // shared with the caller, who may still change them

    REFLECT(JsonSerializerBase, Engine::Object)
};

/// JSON text in UTF-8.
class JsonSerializer final : public JsonSerializerBase {
public:
    explicit JsonSerializer(JsonSerializerSettingsPtr settings = nullptr) : JsonSerializerBase(std::move(settings)) {}
    void Serialize(Io::Stream& stream, Engine::ValueRef value) const override;
    Engine::Any Deserialize(Io::Stream& stream, const Engine::TypeInfo& type) const override;
    std::string Serialize(Engine::ValueRef value) const override;
    Engine::Any Deserialize(const std::string& value, const Engine::TypeInfo& type) const override;

    REFLECT(JsonSerializer, JsonSerializerBase)
};

}  // namespace Modules::Vessik::Serialization
