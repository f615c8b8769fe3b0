#pragma once
#include <optional>

#include "engine/base/Enum.h"
#include "host/io/Base64Reader.h"
#include "host/io/Base64Writer.h"

namespace Modules::Vessik::Io::Base64 {

enum class Base64StreamMode { Encode, Decode };
REFLECT_ENUM(Base64StreamMode, Encode, Decode)

/// Stores its bytes as Base64 text in another stream, which stays open.
class Base64Stream final : public Stream {
public:
    Base64Stream(Stream& baseStream, Base64StreamMode mode);

    bool CanRead() const override { return reader && baseStream.CanRead(); }
    bool CanWrite() const override { return writer && baseStream.CanWrite(); }
    bool CanSeek() const override { return false; }
    size_t Read(std::span<uint8_t> buffer) override { return Reader().Read(buffer); }
    int ReadByte() override { return Reader().ReadByte(); }
    void Write(Bytes bytes) override { Writer().Write(bytes); }
    void Flush() override;
    void Dispose() override;

private:
    Base64Reader& Reader();
    Base64Writer& Writer();

    Stream& baseStream;
    std::optional<Base64Reader> reader;
    std::optional<Base64Writer> writer;
};

}  // namespace Modules::Vessik::Io::Base64
