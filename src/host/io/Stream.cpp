#include "host/io/Stream.h"

namespace Modules::Vessik::Io {

int Stream::ReadByte() {
    uint8_t value = 0;
    return Read({&value, 1}) == 1 ? value : -1;
}

std::vector<uint8_t> Stream::ReadToEnd() {
    constexpr size_t step = 64 * 1024;
    std::vector<uint8_t> bytes;
    for (size_t read = step; read == step;) {
        const size_t size = bytes.size();
        bytes.resize(size + step);
        read = Read({bytes.data() + size, step});
        bytes.resize(size + read);
    }
    return bytes;
}

}  // namespace Modules::Vessik::Io
