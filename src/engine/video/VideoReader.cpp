/*
 * Decodes video files and images with FFmpeg into RGBA pixels. Open finds the video stream and
 * sets up its decoder; Decode asks that for a frame, feeding it packets from the file until it has
 * one, and Convert brings the frame to the size found by Open. Read keeps one frame decoded ahead,
 * since only the time of the following frame tells whether the current one can be skipped. Rewind
 * must therefore reset this look-ahead along with the decoder. Negative FFmpeg results become
 * exceptions in Check.
 */
#include "engine/video/VideoReader.h"

#include <array>
#include <cmath>
#include <cstring>
#include <utility>

#include "engine/base/Error.h"
#include "engine/render/Texture.h"
#include "engine/video/VideoDecoder.h"

namespace Engine {

namespace {

constexpr int64_t MaxPixels = 4096 * 4096;  // per frame; larger ones would only waste memory

void Check(int result, const char* what) {
    if (result >= 0) return;
    char reason[AV_ERROR_MAX_STRING_SIZE] = {};
    VideoDecoder::Get().av_strerror(result, reason, sizeof(reason));
    throw IoError(std::string(what) + ": " + reason);
}

template <class T, auto VideoDecoder::*free>
struct Free {
    // FFmpeg's free functions take the address of a pointer and set it to null; here that is the
    // parameter, a local copy.
    void operator()(T* object) const { (VideoDecoder::Get().*free)(&object); }
};
template <class T, auto VideoDecoder::*free>
using Owned = std::unique_ptr<T, Free<T, free>>;

}  // namespace

struct VideoReader::Video {
    // Must stay first, since the packet and frames below are allocated through it.
    const VideoDecoder& av = VideoDecoder::Get();
    Owned<AVFormatContext, &VideoDecoder::avformat_close_input> file;
    Owned<AVCodecContext, &VideoDecoder::avcodec_free_context> codec;
    Owned<AVPacket, &VideoDecoder::av_packet_free> packet{av.av_packet_alloc()};
    Owned<AVFrame, &VideoDecoder::av_frame_free> current{av.av_frame_alloc()}, next{av.av_frame_alloc()};
    std::unique_ptr<SwsContext, void (*)(SwsContext*)> colors{nullptr, av.sws_freeContext};
    std::vector<uint8_t> converted;  // top row first
    // Belongs to `file`, so it is valid only as long as that.
    AVStream* stream = nullptr;
    int width = 0, height = 0;
    std::array<int, 3> sourceFormat{};  // width, height and pixel format; they can change within a video
    bool hasNext = false, isDrained = false;

    void Open(const std::string& address) {
        av.av_log_set_level(AV_LOG_QUIET);  // problems are reported as exceptions
        AVFormatContext* opened = nullptr;
        // Only the given protocol: a playlist could refer to network addresses.
        AVDictionary* options = nullptr;
        // For "file:/a.mp4" the whitelist is "file", for "data:image/png;..." it is "data".
        av.av_dict_set(&options, "protocol_whitelist", address.substr(0, address.find(':')).c_str(), 0);
        const int result = av.avformat_open_input(&opened, address.c_str(), nullptr, &options);
        // Freed before the check, which may throw.
        av.av_dict_free(&options);
        Check(result, "The video cannot be opened");
        file.reset(opened);
        Check(av.avformat_find_stream_info(opened, nullptr), "The video cannot be read");
        const AVCodec* decoder = nullptr;
        const int index = av.av_find_best_stream(opened, AVMEDIA_TYPE_VIDEO, -1, -1, &decoder, 0);
        Check(index, "The file has no video stream");
        stream = opened->streams[index];
        codec.reset(av.avcodec_alloc_context3(decoder));
        Check(av.avcodec_parameters_to_context(codec.get(), stream->codecpar), "The video cannot be decoded");
        codec->thread_count = 1;
        codec->max_pixels = MaxPixels;
        Check(av.avcodec_open2(codec.get(), decoder, nullptr), "The video cannot be decoded");
        width = codec->width;
        height = codec->height;
        if (width <= 0 || height <= 0) throw IoError("The video has no size");
    }

    double TimeOf(const AVFrame& frame) const {
        // Streams needn't start at zero: with a time base of 1/90000, a start of 9000 and a
        // timestamp of 99000, the frame is at 1 second.
        const int64_t start = stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time;
        return static_cast<double>(frame.best_effort_timestamp - start) * av_q2d(stream->time_base);
    }

    /// Returns false at the end.
    bool Decode(AVFrame& frame) {
        for (;;) {
            const int result = av.avcodec_receive_frame(codec.get(), &frame);
            if (result == 0) return true;
            if (result == AVERROR_EOF) return false;
            // EAGAIN is no failure: the decoder needs another packet before it can return a frame.
            if (result != AVERROR(EAGAIN)) Check(result, "The video is damaged");
            FeedDecoder();
        }
    }

    void FeedDecoder() {
        for (;;) {
            const int result = av.av_read_frame(file.get(), packet.get());
            if (result == AVERROR_EOF) {
                // At the end of the file, a null packet makes the decoder release the frames it
                // still holds. It has no reason to ask for packets after that, so a second visit
                // throws.
                if (std::exchange(isDrained, true)) throw IoError("The video is damaged");
                return Check(av.avcodec_send_packet(codec.get(), nullptr), "The video is damaged");
            }
            Check(result, "The video cannot be read");
            const bool isVideo = packet->stream_index == stream->index;
            const int sent = isVideo ? av.avcodec_send_packet(codec.get(), packet.get()) : 0;
            // The packet is reused for the next read, and must be released before Check can throw.
            av.av_packet_unref(packet.get());
            Check(sent, "The video is damaged");
            if (isVideo) return;
        }
    }

    void Convert(const AVFrame& frame, std::vector<uint8_t>& pixels) {
        // The converter is kept until the source format changes. Its target stays width by height,
        // so frames that change size within the video are scaled to the size that Open found.
        if (const std::array format{frame.width, frame.height, frame.format}; format != sourceFormat) {
            sourceFormat = format;
            colors.reset(av.sws_getContext(frame.width, frame.height, static_cast<AVPixelFormat>(frame.format), width, height,
                                           AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
            if (!colors) throw IoError("The video's colour format is not supported");
            const int space = frame.colorspace == AVCOL_SPC_UNSPECIFIED ? SWS_CS_ITU601 : frame.colorspace;
            // The output uses the full range of values; brightness 0 and 1 << 16, which is 1.0 in
            // fixed point, for contrast and saturation leave the picture as it is.
            av.sws_setColorspaceDetails(colors.get(), av.sws_getCoefficients(space), frame.color_range == AVCOL_RANGE_JPEG,
                                        av.sws_getCoefficients(SWS_CS_DEFAULT), 1, 0, 1 << 16, 1 << 16);
        }
        // The converter writes rows in blocks, so they need some padding.
        const size_t row = static_cast<size_t>(width) * 4, stride = (row + 127) / 64 * 64;
        converted.resize(stride * static_cast<size_t>(height) + 64);
        uint8_t* const start[] = {converted.data()};
        const int step[] = {static_cast<int>(stride)};
        av.sws_scale(colors.get(), frame.data, frame.linesize, 0, frame.height, start, step);
        pixels.resize(row * static_cast<size_t>(height));
        // Drops the padding and flips the picture: of 3 rows, the first goes to index 2.
        for (size_t y = 0; y < static_cast<size_t>(height); ++y)
            std::memcpy(&pixels[(static_cast<size_t>(height) - 1 - y) * row], &converted[y * stride], row);
    }
};

// With the prefix, a colon in the path isn't taken for the end of a protocol name.
VideoReader::VideoReader(const std::filesystem::path& path) : video(std::make_unique<Video>()) { video->Open("file:" + path.string()); }
VideoReader::~VideoReader() = default;

int VideoReader::Width() const { return video->width; }
int VideoReader::Height() const { return video->height; }

double VideoReader::Duration() const {
    if (video->stream->duration > 0) return static_cast<double>(video->stream->duration) * av_q2d(video->stream->time_base);
    // The container's duration is in microseconds; an unknown one is negative and becomes 0.
    return std::max(static_cast<double>(video->file->duration) / AV_TIME_BASE, 0.0);
}

int64_t VideoReader::FrameCount() const {
    if (video->stream->nb_frames > 0) return video->stream->nb_frames;
    // An estimate: 10 seconds at 30000/1001 frames per second give 299.7, so 300.
    return std::llround(Duration() * av_q2d(video->stream->avg_frame_rate));
}

bool VideoReader::Read(std::vector<uint8_t>& pixels, double& time, double earliest) {
    Video& v = *video;
    if (!v.hasNext && !v.Decode(*v.next)) return false;
    do {
        // With frames at 0, 0.04, 0.08 and 0.12 and `earliest` at 0.1, this stops with 0.08 as
        // current and 0.12 as next. If the video ends meanwhile, current is its last frame and is
        // still returned.
        std::swap(v.current, v.next);
        v.hasNext = v.Decode(*v.next);
    } while (v.hasNext && v.TimeOf(*v.next) <= earliest);
    time = v.TimeOf(*v.current);
    v.Convert(*v.current, pixels);
    return true;
}

void VideoReader::Rewind() {
    Video& v = *video;
    Check(v.av.av_seek_frame(v.file.get(), v.stream->index, 0, AVSEEK_FLAG_BACKWARD), "The video cannot be rewound");
    // Without the flush, a decoder that reached the end would keep reporting it.
    v.av.avcodec_flush_buffers(v.codec.get());
    // The frame in next is from the old position, and a leftover isDrained would make the next end
    // of the file look like damage.
    v.hasNext = v.isDrained = false;
}

std::shared_ptr<Texture> VideoReader::ReadImage(const std::string& address) {
    Video image;  // with a single frame
    image.Open(address);
    if (!image.Decode(*image.current)) throw IoError("The image is empty");
    const auto texture = Texture::Create(image.width, image.height);
    image.Convert(*image.current, texture->pixels);
    return texture;
}

}  // namespace Engine
