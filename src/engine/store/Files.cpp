/*
 * Reads and writes text files as a whole and searches folders by name pattern. WriteText and
 * SaveText both go through Replace, which fills a neighbouring file and renames it over the
 * target; SaveText also flushes the file and then its folder. AppendText writes in place. Reading
 * and writing report failures as IoError, while the searches return what they could reach.
 */
#include "engine/store/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstring>
#include <fstream>

#include "engine/base/Error.h"
#include "engine/resources/Resources.h"

namespace Engine {

namespace {

void Write(const std::filesystem::path& file, std::ios::openmode mode, std::string_view text) {
    std::ofstream stream(file, std::ios::binary | mode);
    // Flushed before the check, because the destructor would hide an error in writing the buffer.
    stream.write(text.data(), static_cast<std::streamsize>(text.size())).flush();
    if (!stream) throw IoError("The file " + file.string() + " cannot be written");
}

[[noreturn]] void Fail(const std::filesystem::path& file, std::string_view what) {
    throw IoError("The file " + file.string() + " cannot be " + std::string(what) + ": " + std::strerror(errno));
}

/// Flushes a file or folder to disk.
void Sync(const std::filesystem::path& path) {
    const int opened = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isFlushed = opened >= 0 && ::fsync(opened) == 0;
    // close may change errno, which Fail puts into the message.
    const int error = errno;
    if (opened >= 0) ::close(opened);
    errno = error;
    if (!isFlushed && error != EINVAL) Fail(path, "flushed to disk");  // not supported by some file systems
}

/// The file may be a link to its real location.
std::filesystem::path FollowLinks(std::filesystem::path file) {
    // A relative target is resolved in the link's folder; an absolute one replaces the path. The
    // limit of 40 ends circular links.
    std::error_code error;
    for (int links = 0; links < 40 && std::filesystem::is_symlink(file, error); ++links)
        file = file.parent_path() / std::filesystem::read_symlink(file, error);
    return file;
}

void Replace(std::filesystem::path file, std::string_view text, bool flush) {
    // Otherwise the rename would replace the link itself. It also puts the new file beside the
    // real one, since a rename can't cross file systems.
    file = FollowLinks(std::move(file));
    std::filesystem::path fresh = file;
    fresh += ".new";
    Write(fresh, std::ios::trunc, text);
    // Contents first: if the rename reached the disk before them, a power failure could leave an
    // incomplete file under the final name.
    if (flush) Sync(fresh);
    if (std::rename(fresh.c_str(), file.c_str()) != 0) Fail(file, "replaced");
    // Makes the rename itself durable. A bare file name has no parent path, so its folder is ".".
    if (flush) Sync(file.parent_path().empty() ? "." : file.parent_path());
}

std::vector<std::filesystem::path> Find(const std::filesystem::path& folder, std::string_view pattern, bool folders) {
    std::vector<std::filesystem::path> found;
    std::error_code ignored;
    constexpr auto options = std::filesystem::directory_options::skip_permission_denied;
    // An error ends the search but keeps what was found; a missing folder gives an empty list.
    for (std::filesystem::recursive_directory_iterator at(folder, options, ignored), end; at != end; at.increment(ignored))
        if ((folders ? at->is_directory(ignored) : at->is_regular_file(ignored)) &&
            Files::MatchesPattern(at->path().filename().string(), pattern))
            found.push_back(at->path());
    std::sort(found.begin(), found.end());
    return found;
}

}  // namespace

std::optional<std::string> Files::ReadText(const Path& file) {
    std::error_code error;
    const std::filesystem::file_status status = std::filesystem::status(file, error);
    // The status couldn't be determined, which differs from a file known to be missing. That one
    // gives nullopt below, as does a folder.
    if (status.type() == std::filesystem::file_type::none)
        throw IoError("The file " + file.string() + " cannot be read: " + error.message());
    if (!std::filesystem::is_regular_file(status)) return std::nullopt;
    const auto size = std::filesystem::file_size(file, error);
    std::string text(error ? 0 : size, 0);
    std::ifstream stream(file, std::ios::binary);
    stream.read(text.data(), static_cast<std::streamsize>(text.size()));
    if (error || stream.bad() || !stream.is_open()) throw IoError("The file " + file.string() + " cannot be read");
    // The file may have shrunk since its size was taken; a short read isn't an error here.
    text.resize(static_cast<size_t>(stream.gcount()));
    return text;
}

void Files::WriteText(const Path& file, std::string_view text) { Replace(file, text, false); }
void Files::SaveText(const Path& file, std::string_view text) { Replace(file, text, true); }

void Files::AppendText(const Path& file, std::string_view text) { Write(file, std::ios::app, text); }

std::vector<Files::Path> Files::FindFiles(const Path& folder, std::string_view pattern) { return Find(folder, pattern, false); }
std::vector<Files::Path> Files::FindFolders(const Path& folder, std::string_view pattern) { return Find(folder, pattern, true); }

// Goes back only to the last *. For "*b" and "abb", the * first takes "a", then "ab", because a
// character is left over after the first b.
bool Files::MatchesPattern(std::string_view name, std::string_view pattern) {
    size_t at = 0, star = std::string_view::npos, afterStar = 0;
    for (size_t i = 0; i < name.size();) {
        if (at < pattern.size() && pattern[at] == '*') {
            star = at++;
            afterStar = i;
        } else if (at < pattern.size() && (pattern[at] == '?' || pattern[at] == name[i])) {
            ++at, ++i;
        } else if (star != std::string_view::npos) {  // let the last * match one more character
            at = star + 1;
            i = ++afterStar;
        } else {
            return false;
        }
    }
    // Only stars may be left, since they also match nothing: "a*" fits "a".
    return pattern.find_first_not_of('*', at) == std::string_view::npos;
}

Files::Path Files::ContentFolder() { return Resources::Folders().empty() ? Path() : Resources::Folders().front(); }
Files::Path Files::StreamingFolder() { return ContentFolder() / "StreamingAssets"; }

}  // namespace Engine
