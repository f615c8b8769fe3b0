#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace Engine {

/// Reads the frames of a video one by one. Not thread-safe; throws if it can't be read.
class VideoReader {
public:
    explicit VideoReader(const std::filesystem::path& file);
    ~VideoReader();
    VideoReader(const VideoReader&) = delete;
    VideoReader& operator=(const VideoReader&) = delete;

    int Width() const;
    int Height() const;
    double Duration() const;  // seconds
    int64_t FrameCount() const;

    /// Reads the next frame as RGBA, bottom row first, with its time in seconds. Returns false at the end.
    /// Skips to the last frame that isn't later than `wanted`, if there are several.
    bool Read(std::vector<uint8_t>& pixels, double& second, double wanted = 0);
    void Rewind();

private:
    struct Video;
    std::unique_ptr<Video> video;
};

}  // namespace Engine
