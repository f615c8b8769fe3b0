#include "host/io/MemoryStream.h"

#include <algorithm>

namespace Modules::Vessik::Io {

void MemoryStream::SetPosition(int64_t value) {
    if (value < 0) throw Engine::ArgumentOutOfRangeError("value", "A position must not be negative");
    position = static_cast<size_t>(value);
}

size_t MemoryStream::Read(std::span<uint8_t> buffer) {
    CheckOpen();
    const size_t count = std::min(buffer.size(), bytes.size() - std::min(position, bytes.size()));
    std::copy_n(bytes.begin() + static_cast<std::ptrdiff_t>(std::min(position, bytes.size())), count, buffer.begin());
    position += count;
    return count;
}

void MemoryStream::Write(Bytes source) {
    CheckOpen();
    if (bytes.size() < position + source.size()) bytes.resize(position + source.size());
    std::copy(source.begin(), source.end(), bytes.begin() + static_cast<std::ptrdiff_t>(position));
    position += source.size();
}

}  // namespace Modules::Vessik::Io
