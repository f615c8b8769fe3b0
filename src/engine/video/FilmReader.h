#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace Engine {

/// Reads the frames of a film one by one. Not thread-safe; throws if it can't be read.
class FilmReader {
public:
    explicit FilmReader(const std::filesystem::path& file);
    ~FilmReader();
    FilmReader(const FilmReader&) = delete;
    FilmReader& operator=(const FilmReader&) = delete;

    int Width() const;
    int Height() const;
    double Duration() const;  // seconds
    int64_t FrameCount() const;

    /// Reads the next frame as RGBA, bottom row first, with its time in seconds. Returns false at the end.
    /// Frames before `wanted` are skipped, as long as another one follows.
    bool Read(std::vector<uint8_t>& pixels, double& second, double wanted = 0);
    void Rewind();

private:
    struct Film;
    std::unique_ptr<Film> film;
};

}  // namespace Engine
