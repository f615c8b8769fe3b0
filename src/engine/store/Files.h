#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Reads and writes whole text files, and finds the program's own files. Errors name the file.
class Files {
public:
    using Path = std::filesystem::path;

    /// nullopt if the file doesn't exist; throws if it can't be read.
    static std::optional<std::string> ReadText(const Path& file);
    /// Replaces the file atomically: readers see either the old text or the new one.
    static void WriteText(const Path& file, std::string_view text);
    /// Like WriteText, but also flushes to disk before it returns, so that a power failure can't lose both
    /// versions. For data that can't be recreated.
    static void SaveText(const Path& file, std::string_view text);
    static void AppendText(const Path& file, std::string_view text);

    /// All files or folders at any depth below a folder whose name matches a pattern with * and ?, sorted.
    static std::vector<Path> FindFiles(const Path& folder, std::string_view pattern = "*");
    static std::vector<Path> FindFolders(const Path& folder, std::string_view pattern = "*");
    static bool MatchesPattern(std::string_view name, std::string_view pattern);

    /// The first of Resources::Folders(), and its subfolder for files that are read without Resources.
    static Path ContentFolder();
    static Path StreamingFolder();
};

}  // namespace Engine
