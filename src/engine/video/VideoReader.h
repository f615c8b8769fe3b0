#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace Engine {

class Texture;

/// Decodes the frames of a video one by one. Not thread-safe. All methods throw if the file can't be read.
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

    /// Decodes the next frame to RGBA, bottom row first, with its time in seconds. Returns false at the end. If there
    /// are several frames up to the time `earliest`, only the last of them is returned.
    bool Read(std::vector<uint8_t>& pixels, double& time, double earliest = 0);
    void Rewind();

    /// Decodes an image of any usual format, from "file:/some/path" or embedded in a text: "data:image/png;base64,...".
    static std::shared_ptr<Texture> ReadImage(const std::string& address);

private:
    struct Video;
    std::unique_ptr<Video> video;
};

}  // namespace Engine
