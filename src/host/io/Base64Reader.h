#pragma once
#include "host/io/Stream.h"

namespace Modules::Vessik::Io::Base64 {

/// Reads the bytes that a base64 text stands for. It takes no letter more than it needs, and knows no blanks.
class Base64Reader final : public Foundation::Ioc::IDisposable {
public:
    explicit Base64Reader(Stream& input, bool autoDisposeBaseStream = false)
        : BaseStream(input), AutoDisposeBaseStream(autoDisposeBaseStream) {}

    Stream& BaseStream;
    const bool AutoDisposeBaseStream;

    /// -1 at the end. Another letter is a format error, a text that breaks off an end-of-stream one.
    int ReadByte();
    /// Fewer than asked for only at the end.
    size_t Read(std::span<uint8_t> bytes);
    void Dispose() override;

private:
    uint32_t buffer = 0;
    int bufferLength = 0;  // valid low bits in it
    bool isDisposed = false;
};

}  // namespace Modules::Vessik::Io::Base64
