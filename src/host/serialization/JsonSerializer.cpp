#include "host/serialization/JsonSerializer.h"

#include <nlohmann/json.hpp>

#include "host/serialization/JsonConverter.h"

namespace Modules::Vessik::Serialization {

using namespace Engine;

JsonSerializerSettingsPtr JsonSerializerBase::CreateDefaultSettings() {
    auto settings = std::make_shared<JsonSerializerSettings>();
    settings->Converters.push_back(std::make_shared<ColorConverter>());
    return settings;
}

static void CheckDepth(const Json& json, int depth = 1) {
    if (!json.is_structured()) return;
    if (depth > JsonSerializerBase::MaxDepth) throw FormatError("The value is nested too deeply");
    for (const Json& part : json) CheckDepth(part, depth + 1);
}

Json JsonSerializerBase::ToTree(ValueRef value) const {
    Json json = WriteJson(value, settings->Converters);
    CheckDepth(json);
    return json;
}

Any JsonSerializerBase::FromTree(const Json& json, const TypeInfo& type) const {
    if (json.is_null() && type.IsPolymorphic()) return {};
    Any value = Any::Make(type);
    ReadJsonLoosely(json, {&type, value.Data()}, settings->Converters);
    return value;
}

void JsonSerializer::Serialize(Io::Stream& stream, ValueRef value) const {
    Io::UseAndClose(stream, [&] {
        const std::string text = Serialize(value);
        stream.Write({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    });
}

Any JsonSerializer::Deserialize(Io::Stream& stream, const TypeInfo& type) const {
    const std::vector<uint8_t> bytes = Io::UseAndClose(stream, [&] { return stream.ReadToEnd(); });
    return Deserialize(std::string(bytes.begin(), bytes.end()), type);
}

std::string JsonSerializer::Serialize(ValueRef value) const {
    return ToTree(value).dump(settings->IsIndented ? 2 : -1, ' ', false, Json::error_handler_t::replace);
}

Any JsonSerializer::Deserialize(const std::string& value, const TypeInfo& type) const { return FromTree(ParseJson(value), type); }

}  // namespace Modules::Vessik::Serialization
