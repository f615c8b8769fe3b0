#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Whole files as texts, and where the program's own files are. An error names the file.
class Files {
public:
    using Path = std::filesystem::path;

    /// None when there is no such file; one that is there and cannot be read is an error.
    static std::optional<std::string> ReadText(const Path& file);
    /// Puts the text in the file's place in one step: whoever looks finds the old text or the new one.
    static void WriteText(const Path& file, std::string_view text);
    /// The same for what nobody could make again: it is on the disk when this returns, so that not even a
    /// power cut loses both texts.
    static void SaveText(const Path& file, std::string_view text);
    static void AppendText(const Path& file, std::string_view text);

    /// Everything below a folder, at any depth and in order, whose name fits a pattern with * and ?.
    static std::vector<Path> FindFiles(const Path& folder, std::string_view pattern = "*");
    static std::vector<Path> FindFolders(const Path& folder, std::string_view pattern = "*");
    static bool Fits(std::string_view name, std::string_view pattern);

    /// The folder that the game's content lies in, and the part of it that is read as plain files.
    static Path ContentFolder();
    static Path StreamingFolder();
};

}  // namespace Engine
