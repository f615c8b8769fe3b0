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
    /// Passes everything written so far on to the target.
    virtual void Flush() {}

    virtual int64_t Length() const { throw Engine::NotSupportedError("This stream has no length"); }
    virtual int64_t Position() const { throw Engine::NotSupportedError("This stream has no position"); }
    virtual void SetPosition(int64_t) { throw Engine::NotSupportedError("This stream has no position"); }

    /// Closes it. Repeated calls are no-ops, also after an error.
    void Dispose() override {}

    std::vector<uint8_t> ReadToEnd();
};

/// Uses a stream and closes it in any case. An error from closing is only reported if there was none before.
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
