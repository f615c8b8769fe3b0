#pragma once
#include <cstdint>
#include <span>

#include "framework/ioc/IServiceProvider.h"

namespace Modules::Vessik::Io {

using Bytes = std::span<const uint8_t>;

/// A byte stream. Unsupported operations throw a not-supported error.
class Stream : public Foundation::Ioc::IDisposable {
public:
    virtual bool CanRead() const = 0;
    virtual bool CanWrite() const = 0;
    virtual bool CanSeek() const = 0;

    /// Returns the number of bytes read: fewer than requested only at the end.
    virtual size_t Read(std::span<uint8_t> buffer) = 0;
    virtual void Write(Bytes bytes) = 0;
    /// -1 at the end.
    virtual int ReadByte();
    virtual void WriteByte(uint8_t value) { Write({&value, 1}); }
    /// Writes buffered data to the underlying file or stream.
    virtual void Flush() {}

    virtual int64_t Length() const { throw Engine::NotSupportedError("This stream has no length"); }
    virtual int64_t Position() const { throw Engine::NotSupportedError("This stream does not support positions"); }
    virtual void SetPosition(int64_t) { throw Engine::NotSupportedError("This stream does not support positions"); }

    /// Closes the stream. Repeated calls are no-ops, even if the first one threw.
    void Dispose() override {}

    std::vector<uint8_t> ReadToEnd();
};

/// Calls use() and closes the stream, even after an exception. An error while closing is only thrown if use() succeeded.
template <class F>
auto UseAndClose(Stream& stream, F&& use) {
    const auto close = [&] { stream.Dispose(); };
    try {
        if constexpr (std::is_void_v<std::invoke_result_t<F>>) {
            use();
            close();
        } else {
            auto result = use();
            close();
            return result;
        }
    } catch (...) {
        try {
            close();
        } catch (...) {
        }
        throw;
    }
}

}  // namespace Modules::Vessik::Io
