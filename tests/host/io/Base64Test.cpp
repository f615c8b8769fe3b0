/*
 * Sends bytes through the Base64 stream and writer into a memory stream and reads them back.
 * Base64 turns three bytes into four characters, so the cases concentrate on incomplete groups,
 * which are padded on a flush or when the writer is disposed.
 */
#include <gtest/gtest.h>

#include "host/io/Base64Stream.h"
#include "host/io/MemoryStream.h"

using namespace Modules::Vessik::Io;
using namespace Modules::Vessik::Io::Base64;

// The result refers to the text without copying it, so the text has to outlive it.
static Bytes BytesOf(std::string_view text) { return {reinterpret_cast<const uint8_t*>(text.data()), text.size()}; }

static std::string Decode(const std::string& text) {
    MemoryStream encoded(text);
    const std::vector<uint8_t> bytes = Base64Stream(encoded, Base64StreamMode::Decode).ReadToEnd();
    return {bytes.begin(), bytes.end()};
}

TEST(Base64, EncodesAndDecodes) {
    std::string all;
    // The added i / 256 shifts the pattern after each 256 bytes: byte 0 is 0 and byte 256 is 1.
    // Blocks that were swapped or repeated would show.
    for (int i = 0; i < 10000; ++i) all += static_cast<char>(i * 7 + i / 256);
    for (const auto& [plain, text] : std::vector<std::pair<std::string, std::string>>{
             {"", ""}, {"a", "YQ=="}, {"ab", "YWI="}, {"abc", "YWJj"}, {"\xFB\xFF\xBF", "+/+/"}, {all, ""}}) {
        MemoryStream encoded;
        Base64Stream stream(encoded, Base64StreamMode::Encode);
        // 997 is 3 * 332 + 1, so the first piece leaves one byte over and groups span several
        // writes.
        for (size_t at = 0; at < plain.size(); at += 997) stream.Write(BytesOf(std::string_view(plain).substr(at, 997)));
        // Writes the last group with its padding, so it has to come before the text is read.
        stream.Dispose();
        // The long input has no expected text and is checked by decoding alone.
        EXPECT_TRUE(encoded.Text() == text || plain == all);
        EXPECT_EQ(Decode(encoded.Text()), plain);
        EXPECT_TRUE(encoded.CanWrite());  // stays open
    }
}

TEST(Base64, IsCompleteAfterEachFlush) {
    MemoryStream encoded;
    Base64Writer writer(encoded);
    writer.Write('a');
    writer.Flush();
    EXPECT_EQ(encoded.Text(), "YQ==");
    // The flush has padded the single "a". The next bytes replace that group, so "YQ==" becomes
    // "YWJj" and no padding remains in the middle.
    writer.Write(BytesOf("bc"));
    writer.Flush();
    EXPECT_EQ(encoded.Text(), "YWJj");
    writer.Write('d');
    writer.Dispose();
    encoded.WriteByte('!');  // the stream is positioned after the text
    EXPECT_EQ(encoded.Text(), "YWJjZA==!");
}

TEST(Base64, ThrowsForInvalidTextAndOperations) {
    // Text that ends within a group is an IoError, while wrong characters are a FormatError. Line
    // breaks aren't skipped.
    EXPECT_THROW(Decode("YWJ"), Engine::IoError);
    EXPECT_THROW(Decode("YW\nJj"), Engine::FormatError);
    EXPECT_THROW(Decode("===="), Engine::FormatError);
    MemoryStream encoded;
    Base64Stream stream(encoded, Base64StreamMode::Encode);
    EXPECT_FALSE(stream.CanRead() || stream.CanSeek());
    EXPECT_THROW(stream.Length(), Engine::NotSupportedError);
    EXPECT_THROW(stream.ReadByte(), Engine::NotSupportedError);
}

TEST(MemoryStream, RejectsNegativePositions) {
    MemoryStream stream("text");
    EXPECT_THROW(stream.SetPosition(-1), Engine::ArgumentOutOfRangeError);
    // The refused position leaves the stream at its start.
    EXPECT_EQ(stream.ReadByte(), 't');
}
