#pragma once
#include "engine/base/JsonConverter.h"
#include "engine/base/Reflect.h"
#include "host/serialization/ISerializer.h"

namespace Modules::Vessik::Serialization {

/// How values stand in documents.
struct JsonSerializerSettings {
    Engine::JsonConverters Converters;
    bool IsIndented = false;
};
using JsonSerializerSettingsPtr = std::shared_ptr<JsonSerializerSettings>;

/// What the serializers share: plain objects by member name, and the settings. Nested objects and lists are replaced,
/// never merged, and names that the type does not know are passed over.
class JsonSerializerBase : public Engine::Object, public IStreamSerializer, public IStringSerializer {
public:
    /// Colours have their own form; nothing else differs from the plain one.
    static JsonSerializerSettingsPtr CreateDefaultSettings();

protected:
    explicit JsonSerializerBase(JsonSerializerSettingsPtr settings) : settings(settings ? settings : CreateDefaultSettings()) {}
    Engine::Json ToTree(Engine::ValueRef value) const;
    Engine::Any FromTree(const Engine::Json& json, const Engine::TypeInfo& type) const;

    const JsonSerializerSettingsPtr settings;  // whoever changes it changes the serializer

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
