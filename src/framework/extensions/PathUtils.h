#pragma once
#include <string>
#include <string_view>

namespace Modules::General {

/// Paths as texts, and where the game's own files lie.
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

    /// The folder of files that are read as they are.
    static std::string GetDataRoot();
    static std::string GetStreamingAssetsFile(std::string_view fileName, std::string_view extension = {});
    static std::string GetStreamingAssetsCsv(std::string_view name) { return GetStreamingAssetsFile(name, CSV_EXTENSION); }
    static std::string GetStreamingAssetsPng(std::string_view name) { return GetStreamingAssetsFile(name, PNG_EXTENSION); }
    static std::string GetStreamingAssetsCaf(std::string_view name) { return GetStreamingAssetsFile(name, CAF_EXTENSION); }

    /// Not twice: a path that has the prefix stays as it is.
    static std::string AppendWwwFilePrefix(std::string_view path);
    static std::string AppendWwwJarPrefix(std::string_view path);

    /// "a.b.c" gives "a.b"; without a dot after the first character nothing is left.
    static std::string RemovePathExtension(std::string_view path);
    /// "a/b/c" and "a/b/c/" give "a/b", a bare name nothing.
    static std::string RemoveLastPathComponent(std::string_view path);

    /// One word for a shell, whatever characters it has.
    static std::string ShellString(std::string_view s);
    /// Single separators of this platform between the parts, none around them.
    static std::string ValidatePathSeparators(std::string_view path);

    /// The file or folder below the game's content whose path ends like the pattern; its last part may have
    /// * and ?. Empty when there is none; of several the first, with a warning.
    static std::string FindPathByPattern(std::string_view pattern, PathPatternType type);
    /// Whether the folder's path ends with the pattern's parts.
    static bool IsDirectoryInDirectoriesPattern(std::string_view directory, std::string_view pattern);
};

}  // namespace Modules::General
