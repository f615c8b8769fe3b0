#include "host/io/FileStream.h"

#include <unistd.h>

#include <cerrno>
#include <cstring>

namespace Modules::Vessik::Io {

using namespace Engine;

FileStream::FileStream(std::filesystem::path given, Mode mode)
    : path(std::move(given)), mode(mode), file(std::fopen(path.c_str(), mode == Mode::Create ? "w+be" : "rbe")) {
    if (!file) Fail("opened");
}

FileStream::~FileStream() {
    if (file) std::fclose(file);
}

void FileStream::Fail(const char* operation) const {
    throw IoError("The file " + path.string() + " cannot be " + operation + ": " + std::strerror(errno));
}

std::FILE* FileStream::File() const {
    if (!file) throw ObjectDisposedError("FileStream");
    return file;
}

void FileStream::SwitchTo(bool writing) {
    File();
    if (isWriting == writing) return;
    if (writing && mode != Mode::Create) throw NotSupportedError("The file " + path.string() + " is open for reading only");
    if (std::fseek(file, 0, SEEK_CUR) != 0) Fail("repositioned");
    isWriting = writing;
    hasWritten = hasWritten || writing;
}

size_t FileStream::Read(std::span<uint8_t> buffer) {
    SwitchTo(false);
    const size_t count = std::fread(buffer.data(), 1, buffer.size(), file);
    if (count < buffer.size() && std::ferror(file)) Fail("read");
    return count;
}

int FileStream::ReadByte() {
    SwitchTo(false);
    const int value = ::getc_unlocked(file);
    if (value == EOF && std::ferror(file)) Fail("read");
    return value;
}

void FileStream::Write(Bytes bytes) {
    SwitchTo(true);
    if (std::fwrite(bytes.data(), 1, bytes.size(), file) != bytes.size()) Fail("written");
}

void FileStream::WriteByte(uint8_t value) {
    SwitchTo(true);
    if (::putc_unlocked(value, file) == EOF) Fail("written");
}

void FileStream::Flush() {
    if (std::fflush(File()) != 0) Fail("written");
}

int64_t FileStream::Position() const {
    const off_t position = ::ftello(File());
    if (position < 0) Fail("repositioned");
    return position;
}

void FileStream::SetPosition(int64_t value) {
    if (::fseeko(File(), value, SEEK_SET) != 0) Fail("repositioned");
}

int64_t FileStream::Length() const {
    const int64_t position = Position();
    if (::fseeko(file, 0, SEEK_END) != 0) Fail("repositioned");
    const int64_t length = Position();
    if (::fseeko(file, position, SEEK_SET) != 0) Fail("repositioned");
    return length;
}

void FileStream::Dispose() {
    std::FILE* const closing = std::exchange(file, nullptr);
    if (!closing) return;
    // EINVAL: not a regular file, which has nothing to sync.
    const bool isSaved = !hasWritten || (std::fflush(closing) == 0 && (::fsync(::fileno(closing)) == 0 || errno == EINVAL));
    const int error = errno;
    const bool isClosed = std::fclose(closing) == 0;
    if (!isSaved) errno = error;
    if (!isSaved || !isClosed) Fail("written");
}

}  // namespace Modules::Vessik::Io
