#pragma once
#include "host/io/Stream.h"

namespace Modules::Vessik::Io {

/// A stream in memory. The bytes remain accessible after it is closed.
class MemoryStream final : public Stream {
public:
    MemoryStream() = default;
    explicit MemoryStream(std::vector<uint8_t> bytes) : bytes(std::move(bytes)) {}
    explicit MemoryStream(std::string_view text) : bytes(text.begin(), text.end()) {}

    const std::vector<uint8_t>& Contents() const { return bytes; }
    std::string Text() const { return {bytes.begin(), bytes.end()}; }

    bool CanRead() const override { return !isClosed; }
    bool CanWrite() const override { return !isClosed; }
    bool CanSeek() const override { return !isClosed; }
    size_t Read(std::span<uint8_t> buffer) override;
    void Write(Bytes source) override;
    int ReadByte() override { return !isClosed && position < bytes.size() ? bytes[position++] : Stream::ReadByte(); }
    int64_t Length() const override { return static_cast<int64_t>(bytes.size()); }
    int64_t Position() const override { return static_cast<int64_t>(position); }
    void SetPosition(int64_t value) override;
    void Dispose() override { isClosed = true; }

private:
    void CheckOpen() const {
        if (isClosed) throw Engine::ObjectDisposedError("MemoryStream");
    }

    std::vector<uint8_t> bytes;
    size_t position = 0;
    bool isClosed = false;
};

}  // namespace Modules::Vessik::Io
