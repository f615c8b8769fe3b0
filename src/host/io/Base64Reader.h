#pragma once
#include "host/io/Stream.h"

namespace Modules::Vessik::Io::Base64 {

/// Decodes Base64 text. Never reads more characters than necessary, and doesn't accept whitespace.
class Base64Reader final : public Foundation::Ioc::IDisposable {
public:
    explicit Base64Reader(Stream& input, bool autoDisposeBaseStream = false)
        : BaseStream(input), AutoDisposeBaseStream(autoDisposeBaseStream) {}

    Stream& BaseStream;
    const bool AutoDisposeBaseStream;

    /// -1 at the end. Throws a format error for invalid characters, and an end-of-stream error if the text is truncated.
    int ReadByte();
    /// Returns fewer than requested only at the end.
    size_t Read(std::span<uint8_t> bytes);
    void Dispose() override;

private:
    uint32_t buffer = 0;
    int bufferLength = 0;  // number of valid bits in `buffer`, the lowest ones
    bool isDisposed = false;
};

}  // namespace Modules::Vessik::Io::Base64
