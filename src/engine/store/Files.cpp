#include "engine/store/Files.h"

#include <algorithm>
#include <fstream>

#include "engine/base/Error.h"
#include "engine/resources/Resources.h"

namespace Engine {

namespace {

void Write(const std::filesystem::path& file, std::ios::openmode mode, std::string_view text) {
    std::ofstream stream(file, std::ios::binary | mode);
    stream.write(text.data(), static_cast<std::streamsize>(text.size())).flush();
    if (!stream) throw IoError("The file " + file.string() + " cannot be written");
}

std::vector<std::filesystem::path> Find(const std::filesystem::path& folder, std::string_view pattern, bool folders) {
    std::vector<std::filesystem::path> found;
    std::error_code ignored;
    constexpr auto options = std::filesystem::directory_options::skip_permission_denied;
    for (std::filesystem::recursive_directory_iterator at(folder, options, ignored), end; at != end; at.increment(ignored))
        if ((folders ? at->is_directory(ignored) : at->is_regular_file(ignored)) && Files::Fits(at->path().filename().string(), pattern))
            found.push_back(at->path());
    std::sort(found.begin(), found.end());
    return found;
}

}  // namespace

std::optional<std::string> Files::ReadText(const Path& file) {
    std::error_code error;
    if (!std::filesystem::is_regular_file(file, error)) return std::nullopt;
    const auto size = std::filesystem::file_size(file, error);
    std::string text(error ? 0 : size, 0);
    std::ifstream stream(file, std::ios::binary);
    stream.read(text.data(), static_cast<std::streamsize>(text.size()));
    if (error || stream.bad() || !stream.is_open()) throw IoError("The file " + file.string() + " cannot be read");
    text.resize(static_cast<size_t>(stream.gcount()));
    return text;
}

void Files::WriteText(const Path& file, std::string_view text) {
    Path fresh = file;
    fresh += ".new";
    Write(fresh, std::ios::trunc, text);
    std::error_code error;
    std::filesystem::rename(fresh, file, error);
    if (error) throw IoError("The file " + file.string() + " cannot be replaced: " + error.message());
}

void Files::AppendText(const Path& file, std::string_view text) { Write(file, std::ios::app, text); }

std::vector<Files::Path> Files::FindFiles(const Path& folder, std::string_view pattern) { return Find(folder, pattern, false); }
std::vector<Files::Path> Files::FindFolders(const Path& folder, std::string_view pattern) { return Find(folder, pattern, true); }

bool Files::Fits(std::string_view name, std::string_view pattern) {
    size_t at = 0, star = std::string_view::npos, afterStar = 0;
    for (size_t i = 0; i < name.size();) {
        if (at < pattern.size() && pattern[at] == '*') {
            star = at++;
            afterStar = i;
        } else if (at < pattern.size() && (pattern[at] == '?' || pattern[at] == name[i])) {
            ++at, ++i;
        } else if (star != std::string_view::npos) {  // the last star takes one character more
            at = star + 1;
            i = ++afterStar;
        } else {
            return false;
        }
    }
    return pattern.find_first_not_of('*', at) == std::string_view::npos;
}

Files::Path Files::ContentFolder() { return Resources::Folders().empty() ? Path() : Resources::Folders().front(); }
Files::Path Files::StreamingFolder() { return ContentFolder() / "StreamingAssets"; }

}  // namespace Engine
