/*
 * Carries out storage operations on the local disk with std::filesystem. Operations that change
 * something run through Try, which turns error codes into an IoError, while the two existence
 * checks ignore errors and answer false. Opening and creating files is left to FileStream. Scope
 * folders come from the storage service of the running host.
 */
#include "host/storage/CommonFileSystemStorage.h"

#include "host/apphost/AppHost.h"
#include "host/io/FileStream.h"
#include "host/storage/IStorageService.h"

namespace Modules::Vessik::Storage {

namespace fs = std::filesystem;

/// Runs a file operation, and throws an IoError with the path if it fails.
template <class F>
static auto Try(const std::string& path, F&& operation) {
    // Passing an error code selects the overloads of std::filesystem that report failures through
    // it, so callers see an IoError instead of a filesystem_error. The path serves only for the
    // message.
    std::error_code error;
    // A void result can't be kept in a variable, so such operations get their own branch.
    if constexpr (std::is_void_v<decltype(operation(error))>) {
        operation(error);
        if (error) throw Engine::IoError(path + ": " + error.message());
    } else {
        const auto result = operation(error);
        if (error) throw Engine::IoError(path + ": " + error.message());
        return result;
    }
}

// A missing file is no error for fs::exists; it just gives false. An IoError from Try means that
// the check itself failed.
static void ThrowIfExists(const std::string& path) {
    if (Try(path, [&](auto& error) { return fs::exists(path, error); })) throw Engine::IoError(path + ": the file already exists");
}

// What can't be accessed counts as missing.
bool CommonFileSystemStorage::DirectoryExists(const std::string& path) const {
    std::error_code ignored;
    return fs::is_directory(path, ignored);
}
// Creates missing parent folders too, and accepts a folder that already exists.
void CommonFileSystemStorage::CreateDirectory(const std::string& path) {
    Try(path, [&](auto& error) { fs::create_directories(path, error); });
}
void CommonFileSystemStorage::DeleteDirectory(const std::string& path) {
    Try(path, [&](auto& error) { fs::remove_all(path, error); });
}

std::string CommonFileSystemStorage::GetRootPath(StorageScope scope) const {
    if (!AppHost::Instance()) throw Engine::InvalidOperationError("The folders of storage scopes need a running application host");
    return AppHost::Instance()->StorageService().GetScopeLocation(scope);
}

bool CommonFileSystemStorage::FileExists(const std::string& path) const {
    std::error_code ignored;
    return fs::is_regular_file(path, ignored);
}
std::unique_ptr<Io::Stream> CommonFileSystemStorage::CreateFile(const std::string& path) {
    return std::make_unique<Io::FileStream>(path, Io::FileStream::Mode::Create);
}
std::unique_ptr<Io::Stream> CommonFileSystemStorage::OpenFile(const std::string& path) {
    return std::make_unique<Io::FileStream>(path, Io::FileStream::Mode::Open);
}
// A file that is already missing is no error: fs::remove then returns false, which is dropped
// here.
void CommonFileSystemStorage::DeleteFile(const std::string& path) {
    Try(path, [&](auto& error) { fs::remove(path, error); });
}
// Without options, copy_file refuses to overwrite an existing destination. The message names the
// destination even if the source is the problem.
void CommonFileSystemStorage::CopyFile(const std::string& source, const std::string& destination) {
    Try(destination, [&](auto& error) { fs::copy_file(source, destination, error); });
}
void CommonFileSystemStorage::MoveFile(const std::string& source, const std::string& destination) {
    // Where the platform allows it, fs::rename replaces an existing file silently, so the
    // destination is checked first.
    ThrowIfExists(destination);
    Try(destination, [&](auto& error) { fs::rename(source, destination, error); });
}

}  // namespace Modules::Vessik::Storage
