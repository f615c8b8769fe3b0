/*
 * Lets data sources use a serializer without knowing whether it works on bytes or on text. Each
 * overload first looks for the interface that fits its target, a stream or a string, and otherwise
 * converts from the other one. Text goes into streams as its plain bytes, while bytes go into
 * strings as Base64. The remaining functions check model types and write errors to the log.
 */
#include "host/storage/DataSourceUtilities.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "host/io/Base64Stream.h"
#include "host/io/MemoryStream.h"

namespace Modules::Vessik::Storage {

using namespace Engine;
using namespace Serialization;

void DataSourceUtilities::CheckType(const Any& data, const TypeInfo& type) {
    // Compares addresses, so the type must match exactly and a derived class is rejected.
    // ConvertToDataModel relies on this for its static cast. Empty data passes, which lets null
    // stay null.
    if (!data.IsEmpty() && data.Type() != &type)
        throw InvalidCastError("The type if data '" + data.Type()->FullName() + "' doesn't match expected type of data model '" +
                               type.FullName() + "'");
}

bool DataSourceUtilities::TrySerialize(const ISerializer& serializer, Io::Stream& stream, ValueRef value) {
    if (const auto* bytes = dynamic_cast<const IStreamSerializer*>(&serializer)) return bytes->Serialize(stream, value), true;
    const auto* text = dynamic_cast<const IStringSerializer*>(&serializer);
    // Returns before the stream is touched, so nothing has been written if the serializer is
    // unsupported.
    if (!text) return false;
    Io::UseAndClose(stream, [&] {
        const std::string written = text->Serialize(value);
        stream.Write({reinterpret_cast<const uint8_t*>(written.data()), written.size()});
    });
    return true;
}

bool DataSourceUtilities::TrySerialize(const ISerializer& serializer, std::string& text, ValueRef value) {
    // A serializer with both interfaces writes plain text here, but bytes in the stream overload.
    // TryDeserialize has the same preferences, so data is read the way it was written.
    if (const auto* plain = dynamic_cast<const IStringSerializer*>(&serializer)) return text = plain->Serialize(value), true;
    const auto* bytes = dynamic_cast<const IStreamSerializer*>(&serializer);
    if (!bytes) return false;
    // Raw bytes may not be valid text, hence Base64: the bytes 1, 2, 3 become "AQID".
    Io::MemoryStream encoded;
    Io::Base64::Base64Stream encoder(encoded, Io::Base64::Base64StreamMode::Encode);
    bytes->Serialize(encoder, value);
    text = encoded.Text();
    return true;
}

bool DataSourceUtilities::TryDeserialize(const ISerializer& serializer, Io::Stream& stream, const TypeInfo& type, Any& value) {
    if (const auto* bytes = dynamic_cast<const IStreamSerializer*>(&serializer)) return value = bytes->Deserialize(stream, type), true;
    // Reads the stream before looking for the text interface, so it is consumed even if this
    // returns false. The value is left unchanged in that case.
    const std::vector<uint8_t> read = Io::UseAndClose(stream, [&] { return stream.ReadToEnd(); });
    const auto* text = dynamic_cast<const IStringSerializer*>(&serializer);
    if (text) value = text->Deserialize({read.begin(), read.end()}, type);
    return text != nullptr;
}

bool DataSourceUtilities::TryDeserialize(const ISerializer& serializer, const std::string& text, const TypeInfo& type, Any& value) {
    if (const auto* plain = dynamic_cast<const IStringSerializer*>(&serializer)) return value = plain->Deserialize(text, type), true;
    const auto* bytes = dynamic_cast<const IStreamSerializer*>(&serializer);
    if (!bytes) return false;
    Io::MemoryStream encoded(text);
    Io::Base64::Base64Stream decoder(encoded, Io::Base64::Base64StreamMode::Decode);
    value = bytes->Deserialize(decoder, type);
    return true;
}

// For a reference to a polymorphic object, typeid gives the actual class, not ISerializer. A class
// A::B is logged as A.B.
void DataSourceUtilities::LogUnsupported(const ISerializer& serializer) {
    Log::Error("Unsupported serializer type: {}", ReplaceAll(Demangle(typeid(serializer).name()), "::", "."));
}

void DataSourceUtilities::LogFailure(const std::string& text) {
    // The text is an argument, not the format, so braces in it are printed as they are.
    Log::Error("{}", text);
    LogCurrentException("Storage");
}

}  // namespace Modules::Vessik::Storage
