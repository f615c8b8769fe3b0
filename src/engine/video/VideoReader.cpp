#include "engine/video/VideoReader.h"

#include <array>
#include <cmath>
#include <cstring>
#include <utility>

#include "engine/base/Error.h"
#include "engine/video/VideoDecoder.h"

namespace Engine {

namespace {

constexpr int64_t MaxPixels = 4096 * 4096;  // per frame; more than a screen can show would only waste memory

void Check(int result, const char* what) {
    if (result >= 0) return;
    char reason[AV_ERROR_MAX_STRING_SIZE] = {};
    VideoDecoder::Get().av_strerror(result, reason, sizeof(reason));
    throw IoError(std::string(what) + ": " + reason);
}

template <class T, auto VideoDecoder::*free>
struct Free {
    void operator()(T* thing) const { (VideoDecoder::Get().*free)(&thing); }
};
template <class T, auto VideoDecoder::*free>
using Owned = std::unique_ptr<T, Free<T, free>>;

}  // namespace

struct VideoReader::Video {
    const VideoDecoder& av = VideoDecoder::Get();
    Owned<AVFormatContext, &VideoDecoder::avformat_close_input> file;
    Owned<AVCodecContext, &VideoDecoder::avcodec_free_context> codec;
    Owned<AVPacket, &VideoDecoder::av_packet_free> packet{av.av_packet_alloc()};
    Owned<AVFrame, &VideoDecoder::av_frame_free> frame{av.av_frame_alloc()}, next{av.av_frame_alloc()};
    std::unique_ptr<SwsContext, void (*)(SwsContext*)> colors{nullptr, av.sws_freeContext};
    std::vector<uint8_t> converted;  // top row first
    AVStream* stream = nullptr;
    int width = 0, height = 0;
    std::array<int, 3> source{};  // size and format of the last converted frame; they can change within a video
    bool hasNext = false, isDrained = false;

    void Open(const std::filesystem::path& path) {
        av.av_log_set_level(AV_LOG_QUIET);  // problems are reported as exceptions
        AVFormatContext* opened = nullptr;
        // Only plain files: a playlist must not refer to anything else.
        AVDictionary* options = nullptr;
        av.av_dict_set(&options, "protocol_whitelist", "file", 0);
        const int result = av.avformat_open_input(&opened, ("file:" + path.string()).c_str(), nullptr, &options);
        av.av_dict_free(&options);
        Check(result, "The film cannot be opened");
        file.reset(opened);
        Check(av.avformat_find_stream_info(opened, nullptr), "The film cannot be read");
        const AVCodec* decoder = nullptr;
        const int index = av.av_find_best_stream(opened, AVMEDIA_TYPE_VIDEO, -1, -1, &decoder, 0);
        Check(index, "The file has no pictures");
        stream = opened->streams[index];
        codec.reset(av.avcodec_alloc_context3(decoder));
        Check(av.avcodec_parameters_to_context(codec.get(), stream->codecpar), "The film cannot be decoded");
        codec->thread_count = 1;
        codec->max_pixels = MaxPixels;
        Check(av.avcodec_open2(codec.get(), decoder, nullptr), "The film cannot be decoded");
        width = codec->width;
        height = codec->height;
        if (width <= 0 || height <= 0) throw IoError("The film has no size");
    }

    double SecondOf(const AVFrame& picture) const {
        const int64_t start = stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time;
        return static_cast<double>(picture.best_effort_timestamp - start) * av_q2d(stream->time_base);
    }

    bool Decode(AVFrame& picture) {
        for (;;) {
            const int result = av.avcodec_receive_frame(codec.get(), &picture);
            if (result == 0) return true;
            if (result == AVERROR_EOF) return false;
            if (result != AVERROR(EAGAIN)) Check(result, "The film is damaged");
            FeedDecoder();
        }
    }

    void FeedDecoder() {
        for (;;) {
            const int result = av.av_read_frame(file.get(), packet.get());
            if (result == AVERROR_EOF) {
                if (std::exchange(isDrained, true)) throw IoError("The film is damaged");
                return Check(av.avcodec_send_packet(codec.get(), nullptr), "The film is damaged");
            }
            Check(result, "The film cannot be read");
            const bool isOurs = packet->stream_index == stream->index;
            const int sent = isOurs ? av.avcodec_send_packet(codec.get(), packet.get()) : 0;
            av.av_packet_unref(packet.get());
            Check(sent, "The film is damaged");
            if (isOurs) return;
        }
    }

    void Convert(const AVFrame& picture, std::vector<uint8_t>& pixels) {
        if (const std::array now{picture.width, picture.height, picture.format}; now != source) {
            source = now;
            colors.reset(av.sws_getContext(picture.width, picture.height, static_cast<AVPixelFormat>(picture.format), width, height,
                                           AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
            if (!colors) throw IoError("The film's colours cannot be read");
            const int space = picture.colorspace == AVCOL_SPC_UNSPECIFIED ? SWS_CS_ITU601 : picture.colorspace;
            av.sws_setColorspaceDetails(colors.get(), av.sws_getCoefficients(space), picture.color_range == AVCOL_RANGE_JPEG,
                                        av.sws_getCoefficients(SWS_CS_DEFAULT), 1, 0, 1 << 16, 1 << 16);
        }
        // Rows are written in blocks, so they need some padding.
        const size_t row = static_cast<size_t>(width) * 4, stride = (row + 127) / 64 * 64;
        converted.resize(stride * static_cast<size_t>(height) + 64);
        uint8_t* const start[] = {converted.data()};
        const int step[] = {static_cast<int>(stride)};
        av.sws_scale(colors.get(), picture.data, picture.linesize, 0, picture.height, start, step);
        pixels.resize(row * static_cast<size_t>(height));
        for (size_t y = 0; y < static_cast<size_t>(height); ++y)
            std::memcpy(&pixels[(static_cast<size_t>(height) - 1 - y) * row], &converted[y * stride], row);
    }
};

VideoReader::VideoReader(const std::filesystem::path& path) : video(std::make_unique<Video>()) { video->Open(path); }
VideoReader::~VideoReader() = default;

int VideoReader::Width() const { return video->width; }
int VideoReader::Height() const { return video->height; }

double VideoReader::Duration() const {
    if (video->stream->duration > 0) return static_cast<double>(video->stream->duration) * av_q2d(video->stream->time_base);
    return std::max(static_cast<double>(video->file->duration) / AV_TIME_BASE, 0.0);
}

int64_t VideoReader::FrameCount() const {
    if (video->stream->nb_frames > 0) return video->stream->nb_frames;
    return std::llround(Duration() * av_q2d(video->stream->avg_frame_rate));
}

bool VideoReader::Read(std::vector<uint8_t>& pixels, double& second, double wanted) {
    Video& f = *video;
    if (!f.hasNext && !f.Decode(*f.next)) return false;
    do {
        std::swap(f.frame, f.next);
        f.hasNext = f.Decode(*f.next);
    } while (f.hasNext && f.SecondOf(*f.next) <= wanted);
    second = f.SecondOf(*f.frame);
    f.Convert(*f.frame, pixels);
    return true;
}

void VideoReader::Rewind() {
    Video& f = *video;
    Check(f.av.av_seek_frame(f.file.get(), f.stream->index, 0, AVSEEK_FLAG_BACKWARD), "The film cannot be read again");
    f.av.avcodec_flush_buffers(f.codec.get());
    f.hasNext = f.isDrained = false;
}

}  // namespace Engine
