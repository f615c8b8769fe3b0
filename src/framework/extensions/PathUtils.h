#pragma once
#include <string>
#include <string_view>

namespace Modules::General {

/// Path strings, and the game's folders.
class PathUtils {
public:
    static constexpr std::string_view CSV_EXTENSION = "csv";
    static constexpr std::string_view PNG_EXTENSION = "png";
    static constexpr std::string_view CAF_EXTENSION = "caf";
    static constexpr char CHAR_DOT = '.';
    static constexpr std::string_view WWW_FILE_PREFIX = "file://";
    static constexpr std::string_view WWW_JAR_PREFIX = "jar:";
    static constexpr const char* FORMAT_PATH_ADDITION = "{0}{1}";
    static constexpr const char* FORMAT_PATH_EXTENSION = "{0}.{1}";
    static constexpr const char* FORMAT_PATH_BASHSHELL = "\"{0}\"";
    static constexpr std::string_view PATH_SEPARATORS = "/\\";

    enum class PathPatternType { File = 1, Directory = 2 };

    static std::string AppendPathComponent(std::string_view path, std::string_view component);
    static std::string AppendPathExtension(std::string_view path, std::string_view extension);

    /// The folder of streaming assets: plain files in the content.
    static std::string GetDataRoot();
    /// The file in the first content folder that has it.
    static std::string GetStreamingAssetsFile(std::string_view fileName, std::string_view extension = {});
    static std::string GetStreamingAssetsCsv(std::string_view name) { return GetStreamingAssetsFile(name, CSV_EXTENSION); }
    static std::string GetStreamingAssetsPng(std::string_view name) { return GetStreamingAssetsFile(name, PNG_EXTENSION); }
    static std::string GetStreamingAssetsCaf(std::string_view name) { return GetStreamingAssetsFile(name, CAF_EXTENSION); }

    /// No-op if the path already has the prefix.
    static std::string AppendWwwFilePrefix(std::string_view path);
    static std::string AppendWwwJarPrefix(std::string_view path);

    /// "a.b.c" gives "a.b"; empty if there is no dot after the first character.
    static std::string RemovePathExtension(std::string_view path);
    /// "a/b/c" and "a/b/c/" give "a/b"; a bare name gives an empty string.
    static std::string RemoveLastPathComponent(std::string_view path);

    /// Escaped as a single shell word.
    static std::string ShellString(std::string_view s);
    /// Uses this platform's separator, and removes repeated, leading and trailing ones.
    static std::string ValidatePathSeparators(std::string_view path);

    /// Finds the file or folder in the content whose path ends with the pattern; its last part may contain *
    /// and ?. Empty if there is none; the first, with a warning, if there are several.
    static std::string FindPathByPattern(std::string_view pattern, PathPatternType type);
    /// True if the folder's path ends with the parts of the pattern.
    static bool IsDirectoryInDirectoriesPattern(std::string_view directory, std::string_view pattern);
};

}  // namespace Modules::General
