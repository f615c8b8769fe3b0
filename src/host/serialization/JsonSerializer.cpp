/*
 * Converts values to JSON text and back through a tree; the base class does the tree part for its
 * derived serializers. Writing runs ToTree and then FormatJson, reading runs ParseJson and then
 * FromTree. The stream overloads wrap the string ones and accept UTF-16 as well as UTF-8 when
 * reading.
 */
#include "host/serialization/JsonSerializer.h"

#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "framework/serialization/JsonConverter.h"

namespace Modules::Vessik::Serialization {

using namespace Engine;

JsonSerializerSettingsPtr JsonSerializerBase::CreateDefaultSettings() {
    auto settings = std::make_shared<JsonSerializerSettings>();
    settings->Converters.push_back(std::make_shared<ColorConverter>());
    return settings;
}

Json JsonSerializerBase::ToTree(ValueRef value) const { return WriteJson(value, settings->Converters); }

Any JsonSerializerBase::FromTree(const Json& json, const TypeInfo& type) const {
    // For polymorphic types null means no object. Other types go on to the reader with a new
    // value.
    if (json.is_null() && type.IsPolymorphic()) return {};
    Any value = Any::Make(type);
    std::set<std::string> skipped;
    // Fills the new value in place. Without a set to collect them in, wrong members make the read
    // fail.
    ReadJsonLeniently(json, {&type, value.Data()}, settings->Converters, settings->SkipWrongMembers ? &skipped : nullptr);
    for (const std::string& each : skipped) Log::Error("Skipped a stored value. {}", each);
    return value;
}

void JsonSerializer::Serialize(Io::Stream& stream, ValueRef value) const {
    Io::UseAndClose(stream, [&] {
        // The text is complete before the write, so a value that can't be converted writes
        // nothing.
        const std::string text = Serialize(value);
        stream.Write({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    });
}

/// Some editors save UTF-16, which starts with a byte-order mark.
static std::string ToUtf8(const std::vector<uint8_t>& bytes) {
    // The bytes FE FF give 0xFEFF, high byte first, and FF FE give 0xFFFE, low byte first. Fewer
    // than two bytes give 0 and pass as UTF-8.
    const int mark = bytes.size() < 2 ? 0 : bytes[0] << 8 | bytes[1];
    if (mark != 0xFEFF && mark != 0xFFFE) return {bytes.begin(), bytes.end()};
    const size_t high = mark == 0xFEFF ? 0 : 1;
    std::u16string units;
    // After FF FE, high is 1, so the bytes 41 00 become 0x0041, an "A". An odd byte at the end is
    // dropped.
    for (size_t i = 2; i + 1 < bytes.size(); i += 2) units += static_cast<char16_t>(bytes[i + high] << 8 | bytes[i + 1 - high]);
    return FromUtf16(units);
}

Any JsonSerializer::Deserialize(Io::Stream& stream, const TypeInfo& type) const {
    return Deserialize(ToUtf8(Io::UseAndClose(stream, [&] { return stream.ReadToEnd(); })), type);
}

std::string JsonSerializer::Serialize(ValueRef value) const { return FormatJson(ToTree(value), settings->IsIndented ? 2 : -1); }

Any JsonSerializer::Deserialize(const std::string& value, const TypeInfo& type) const { return FromTree(ParseJson(value), type); }

}  // namespace Modules::Vessik::Serialization
