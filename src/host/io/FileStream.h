#pragma once
#include <cstdio>
#include <filesystem>

#include "host/io/Stream.h"

namespace Modules::Vessik::Io {

/// A file. Its contents are flushed to disk when it is closed.
class FileStream final : public Stream {
public:
    enum class Mode {
        Open,    // an existing file, read-only
        Create,  // a new or truncated file, for reading and writing
    };

    /// Throws if the file can't be opened.
    FileStream(std::filesystem::path path, Mode mode);
    ~FileStream() override;
    FileStream(const FileStream&) = delete;
    FileStream& operator=(const FileStream&) = delete;

    bool CanRead() const override { return file != nullptr; }
    bool CanWrite() const override { return file && mode == Mode::Create; }
    bool CanSeek() const override { return file != nullptr; }
    size_t Read(std::span<uint8_t> buffer) override;
    void Write(Bytes bytes) override;
    int ReadByte() override;
    void WriteByte(uint8_t value) override;
    void Flush() override;
    int64_t Length() const override;
    int64_t Position() const override;
    void SetPosition(int64_t value) override;
    void Dispose() override;

private:
    /// Throws "The file ... cannot be (opened)" with the cause from errno.
    [[noreturn]] void Fail(const char* operation) const;
    /// Throws if the stream is closed.
    std::FILE* File() const;
    /// Must be called before each access, since C streams must be repositioned between reading and writing.
    void SwitchTo(bool writing);

    std::filesystem::path path;
    Mode mode;
    std::FILE* file;
    bool isWriting = false;
    bool hasWritten = false;
};

}  // namespace Modules::Vessik::Io
