#pragma once
#include "host/io/Stream.h"

namespace Modules::Vessik::Io::Base64 {

/// Encodes bytes as Base64 text on a single line. Flush pads the text, so that it is complete; the padded group is
/// overwritten when more bytes follow, so the underlying stream must support SetPosition.
class Base64Writer final : public Foundation::Ioc::IDisposable {
public:
    explicit Base64Writer(Stream& output, bool autoDisposeBaseStream = false)
        : BaseStream(output), AutoDisposeBaseStream(autoDisposeBaseStream) {}
    ~Base64Writer() override = default;

    Stream& BaseStream;
    const bool AutoDisposeBaseStream;

    void Write(uint8_t value) { Write({&value, 1}); }
    void Write(Bytes bytes);
    void Flush();
    /// Writes the last group, unless it has been flushed, and leaves the stream positioned after it.
    void Dispose() override;

private:
    void WriteGroup();

    uint32_t buffer = 0;
    int bufferIndex = 0;  // bytes in the buffer
    bool isDisposed = false;
    bool isFlushed = true;
};

}  // namespace Modules::Vessik::Io::Base64
