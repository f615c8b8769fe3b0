/*
 * Builds, splits and normalises path strings, and looks up files in the content folders.
 * ValidatePathSeparators gives paths a common form, on which the pattern search relies: it splits
 * the pattern into folders and a name, lets Files search by name, then compares the folders of
 * what was found.
 */
#include "framework/extensions/PathUtils.h"

#include "engine/base/Text.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

static constexpr char Separator = '/';

/// The text before the last separator, ignoring one at the very end; empty if there is none.
static std::string Before(std::string_view path, char separator) {
    // Starting at the second to last character skips a trailing separator: "a/b/" is searched from
    // "b" and gives "a". Shorter paths are handled first because size - 2 would wrap around.
    const size_t at = path.size() < 2 ? std::string_view::npos : path.rfind(separator, path.size() - 2);
    return at == std::string_view::npos ? std::string() : std::string(path.substr(0, at));
}

std::string PathUtils::AppendPathComponent(std::string_view path, std::string_view component) {
    // An absolute component replaces the path instead of being added to it.
    return (std::filesystem::path(path) / component).string();
}

std::string PathUtils::AppendPathExtension(std::string_view path, std::string_view extension) {
    return fmt::format(FORMAT_PATH_EXTENSION, path, extension);
}

std::string PathUtils::GetDataRoot() { return Files::StreamingFolder().string(); }

std::string PathUtils::GetStreamingAssetsFile(std::string_view fileName, std::string_view extension) {
    const std::string name = extension.empty() ? std::string(fileName) : AppendPathExtension(fileName, extension);
    // With an error code, exists returns false for an unreadable folder instead of throwing, and
    // the search goes on.
    std::error_code ignored;
    for (const std::filesystem::path& folder : Resources::Folders())
        if (const auto file = folder / "StreamingAssets" / name; std::filesystem::exists(file, ignored)) return file.string();
    // If no folder has the file, the result is a path that may not exist, so callers must still
    // check.
    return AppendPathComponent(GetDataRoot(), name);
}

static std::string Prefixed(std::string_view path, std::string_view prefix) {
    return path.find(prefix) == std::string_view::npos ? fmt::format(PathUtils::FORMAT_PATH_ADDITION, prefix, path) : std::string(path);
}

std::string PathUtils::AppendWwwFilePrefix(std::string_view path) { return Prefixed(path, WWW_FILE_PREFIX); }
std::string PathUtils::AppendWwwJarPrefix(std::string_view path) { return Prefixed(path, WWW_JAR_PREFIX); }

std::string PathUtils::RemovePathExtension(std::string_view path) { return Before(path, CHAR_DOT); }
std::string PathUtils::RemoveLastPathComponent(std::string_view path) { return Before(path, Separator); }

std::string PathUtils::ShellString(std::string_view s) {
    std::string result;
    for (const char c : s) {
        // Each of these gets a backslash, so a$b becomes "a\$b" and the shell doesn't expand it.
        if (std::string_view("\"\\$`").find(c) != std::string_view::npos) result += '\\';  // special characters within double quotes
        result += c;
    }
    return fmt::format(FORMAT_PATH_BASHSHELL, result);
}

std::string PathUtils::ValidatePathSeparators(std::string_view path) {
    std::vector<std::string> parts = Split(ReplaceAll(std::string(path), "\\", "/"), '/');
    // Repeated, leading and trailing separators leave empty parts: "/a//b/" splits into "", "a",
    // "", "b", "". An absolute path therefore becomes a relative one.
    std::erase(parts, "");
    return Join(parts, std::string_view(&Separator, 1));
}

std::string PathUtils::FindPathByPattern(std::string_view pattern, PathPatternType type) {
    const std::string whole = ValidatePathSeparators(pattern);
    if (whole.empty()) return {};
    if (type != PathPatternType::File && type != PathPatternType::Directory) {
        CustomDebug::LogWarning("Unknown path pattern type!");
        return {};
    }
    const std::string folders = RemoveLastPathComponent(whole);
    const std::string_view name = std::string_view(whole).substr(folders.empty() ? 0 : folders.size() + 1);
    const bool isFile = type == PathPatternType::File;
    std::string found;
    for (const auto& path : isFile ? Files::FindFiles(Files::ContentFolder(), name) : Files::FindFolders(Files::ContentFolder(), name)) {
        // For files, the name has already been matched by the search, so only the parent folder is
        // compared.
        if (!(isFile ? IsDirectoryInDirectoriesPattern(path.parent_path().string(), folders)
                     : IsDirectoryInDirectoriesPattern(path.string(), whole)))
            continue;
        // A second match is enough for the warning; the first one is kept, and it depends on the
        // search order.
        if (!found.empty()) {
            CustomDebug::LogWarning(fmt::format("Found multiple paths with pattern: {}. It may leads to inconsistent results!", pattern));
            break;
        }
        found = path.string();
    }
    return found;
}

bool PathUtils::IsDirectoryInDirectoriesPattern(std::string_view directory, std::string_view pattern) {
    // The separator in front of both makes whole parts match: "/ui/icons" ends with "/icons" but
    // not with "/cons".
    const std::string path = Separator + ValidatePathSeparators(directory), ending = ValidatePathSeparators(pattern);
    // An empty pattern fits every folder, so a bare file name is found at any depth.
    return ending.empty() || path.ends_with(Separator + ending);
}

}  // namespace Modules::General
