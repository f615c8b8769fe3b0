/*
 * Turns values into BSON bytes and back, by way of the same kind of JSON tree that the base class
 * builds and reads. The stream overloads do the conversion; the string overloads run them on
 * memory streams with a Base64 layer. Parse errors of the library leave as FormatError.
 */
#include "host/serialization/BsonSerializer.h"

#include <nlohmann/json.hpp>

#include "host/io/Base64Stream.h"
#include "host/io/MemoryStream.h"

namespace Modules::Vessik::Serialization {

using namespace Engine;
using Io::Base64::Base64Reader;
using Io::Base64::Base64Writer;

namespace {

/// Limits the nesting depth, like ParseJson.
struct TreeBuilder : nlohmann::detail::json_sax_dom_parser<Json> {
    using Base = nlohmann::detail::json_sax_dom_parser<Json>;
    using Base::Base;
    int depth = 0;

    bool start_object(size_t count) { return Enter() && Base::start_object(count); }
    bool start_array(size_t count) { return Enter() && Base::start_array(count); }
    bool end_object() { return --depth, Base::end_object(); }
    bool end_array() { return --depth, Base::end_array(); }
    // Counts the container being opened and throws before the base builds it: with MaxJsonDepth
    // containers open, the next one ends the parse.
    bool Enter() {
        if (++depth > MaxJsonDepth) throw FormatError("The document is nested too deeply");
        return true;
    }
};

Json ParseBson(const std::vector<uint8_t>& bytes) {
    Json json;
    // With true, the builder throws on parse errors, so the result of sax_parse needs no check.
    TreeBuilder builder(json, true);
    try {
        Json::sax_parse(bytes, &builder, Json::input_format_t::bson);
    } catch (const nlohmann::json::exception& error) {
        throw FormatError(error.what());
    }
    return json;
}

}  // namespace

void BsonSerializer::Serialize(Io::Stream& stream, ValueRef value) const {
    Io::UseAndClose(stream, [&] {
        const Json json = ToTree(value);
        // BSON has no top-level lists or plain values, so null, 5 or [1] is refused before a byte
        // is written.
        if (!json.is_object()) throw FormatError("A BSON document must be an object");
        stream.Write(Json::to_bson(json));
    });
}

Any BsonSerializer::Deserialize(Io::Stream& stream, const TypeInfo& type) const {
    return FromTree(ParseBson(Io::UseAndClose(stream, [&] { return stream.ReadToEnd(); })), type);
}

std::string BsonSerializer::Serialize(ValueRef value) const {
    Io::MemoryStream bytes, text;
    Serialize(bytes, value);
    Base64Writer writer(text);
    writer.Write(bytes.Contents());
    // Base64 encodes three bytes at a time, so the writer must know the end of the data before the
    // text is complete.
    writer.Dispose();
    return text.Text();
}

Any BsonSerializer::Deserialize(const std::string& value, const TypeInfo& type) const {
    Io::MemoryStream text(value);
    Io::Base64::Base64Stream bytes(text, Io::Base64::Base64StreamMode::Decode);
    return Deserialize(bytes, type);
}

}  // namespace Modules::Vessik::Serialization
