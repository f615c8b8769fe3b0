#include "host/io/Base64Reader.h"

#include "host/io/Base64CharSet.h"

namespace Modules::Vessik::Io::Base64 {

int Base64Reader::ReadByte() {
    if (isDisposed) throw Engine::ObjectDisposedError("Base64Reader");
    if (bufferLength < 8) {
        for (int count = 0; count < 4; ++count) {
            const int character = BaseStream.ReadByte();
            if (character < 0 && count == 0) return -1;
            if (character < 0) throw Engine::IoError("Unexpected end of stream.");
            if (character == Base64CharSet::PadCharacter) continue;
            const uint8_t value = Base64CharSet::DecodeLookup[static_cast<uint8_t>(character)];
            if (value >= Base64CharSet::MaxSize) throw Engine::FormatError("Non-valid character in base64");
            buffer = buffer << 6 | value;
            bufferLength += 6;
        }
        if (bufferLength < 8) throw Engine::FormatError("Non-valid character in base64");  // a group of padding only
    }
    bufferLength -= 8;
    return static_cast<int>(buffer >> bufferLength & 255);
}

size_t Base64Reader::Read(std::span<uint8_t> bytes) {
    for (size_t i = 0; i < bytes.size(); ++i) {
        const int value = ReadByte();
        if (value < 0) return i;
        bytes[i] = static_cast<uint8_t>(value);
    }
    return bytes.size();
}

void Base64Reader::Dispose() {
    if (std::exchange(isDisposed, true)) return;
    if (AutoDisposeBaseStream) BaseStream.Dispose();
}

}  // namespace Modules::Vessik::Io::Base64
