/*
 * Deserializes a quoted é from big-endian and little-endian UTF-16, each with its byte order mark,
 * and expects the same two UTF-8 bytes both times.
 */
#include "host/serialization/JsonSerializer.h"

#include <gtest/gtest.h>

#include "host/io/MemoryStream.h"

using Modules::Vessik::Serialization::JsonSerializer;

TEST(JsonSerializer, ReadsUtf16WithByteOrderMark) {
    using namespace std::string_view_literals;
    // The sv suffix keeps the zero bytes, at which a plain C string would end.
    for (const std::string_view text : {"\xFE\xFF\0\"\0\xE9\0\""sv, "\xFF\xFE\"\0\xE9\0\"\0"sv}) {
        Modules::Vessik::Io::MemoryStream stream(text);
        EXPECT_EQ(*JsonSerializer().Deserialize(stream, Engine::TypeOf<std::string>()).As<std::string>(), "\xC3\xA9");
    }
}
