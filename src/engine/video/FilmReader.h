#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace Engine {

/// Reads the pictures of a film one after another. Used by one thread at a time; what it cannot read is an error.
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

    /// The next picture as RGBA, rows from the bottom up, with the second at which it comes. False at the end.
    /// Those before the wanted second are passed over, as far as another one follows.
    bool Read(std::vector<uint8_t>& pixels, double& second, double wanted = 0);
    void Rewind();

private:
    struct Film;
    std::unique_ptr<Film> film;
};

}  // namespace Engine
