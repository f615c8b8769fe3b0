#pragma once
#include "host/serialization/JsonSerializer.h"

namespace Modules::Vessik::Serialization {

/// BSON documents with the same contents as JsonSerializer's. As text they are encoded in Base64.
class BsonSerializer final : public JsonSerializerBase {
public:
    explicit BsonSerializer(JsonSerializerSettingsPtr settings = nullptr) : JsonSerializerBase(std::move(settings)) {}
    void Serialize(Io::Stream& stream, Engine::ValueRef value) const override;
    Engine::Any Deserialize(Io::Stream& stream, const Engine::TypeInfo& type) const override;
    std::string Serialize(Engine::ValueRef value) const override;
    Engine::Any Deserialize(const std::string& value, const Engine::TypeInfo& type) const override;

    REFLECT(BsonSerializer, JsonSerializerBase)
};

}  // namespace Modules::Vessik::Serialization
