#include "host/io/Base64Writer.h"

#include "host/io/Base64CharSet.h"

namespace Modules::Vessik::Io::Base64 {

/// Encodes a group of up to three bytes, stored in the upper part of 24 bits.
static void Encode(uint32_t group, int count, uint8_t* text) {
    for (int i = 0; i < 4; ++i) {
        const uint32_t value = (group >> (18 - 6 * i)) & 63;
        text[i] = static_cast<uint8_t>(i <= count ? Base64CharSet::EncodeLookup[value] : Base64CharSet::PadCharacter);
    }
}

void Base64Writer::WriteGroup() {
    uint8_t text[4];
    Encode(buffer, bufferIndex, text);
    BaseStream.Write(text);
}

void Base64Writer::Write(Bytes bytes) {
    if (isDisposed) throw Engine::ObjectDisposedError("Base64Writer");
    uint8_t text[4096];
    size_t length = 0;
    for (const uint8_t value : bytes) {
        buffer |= static_cast<uint32_t>(value) << (16 - 8 * bufferIndex);
        isFlushed = false;
        if (++bufferIndex < 3) continue;
        Encode(buffer, 3, text + length);
        buffer = 0;
        bufferIndex = 0;
        if ((length += 4) < sizeof(text)) continue;
        BaseStream.Write(text);
        length = 0;
    }
    BaseStream.Write({text, length});
}

void Base64Writer::Flush() {
    if (isFlushed) return;
    if (bufferIndex != 0) {
        const int64_t position = BaseStream.Position();
        WriteGroup();
        BaseStream.SetPosition(position);
    }
    isFlushed = true;
}

void Base64Writer::Dispose() {
    if (isDisposed) return;
    isDisposed = true;
    if (bufferIndex != 0 && !isFlushed) WriteGroup();
    if (AutoDisposeBaseStream) BaseStream.Dispose();
}

}  // namespace Modules::Vessik::Io::Base64
