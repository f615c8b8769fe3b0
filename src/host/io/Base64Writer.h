#pragma once
#include "host/io/Stream.h"

namespace Modules::Vessik::Io::Base64 {

/// Writes bytes as base64 text, in one line. After a flush the text below is whole and padded; where a group of three
/// is still open, its four letters are written anew with the next bytes, for which the stream below must know its position.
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
    /// Writes the last group, behind which the stream then stands.
    void Dispose() override;

private:
    void WriteGroup();

    uint32_t buffer = 0;
    int bufferIndex = 0;  // bytes in the buffer
    bool isDisposed = false;
    bool isFlushed = true;
};

}  // namespace Modules::Vessik::Io::Base64
