/*
 * Declares a table of FFmpeg function pointers that is filled once, when Get is first called. The
 * Library members open the shared libraries, then every VIDEO_FUNCTION member asks its library for
 * the symbol of its own name. If a library or symbol is missing, construction throws, so whoever
 * holds the reference from Get has all pointers set.
 */
#pragma once
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace Engine {

/// The functions of the video decoder, which is loaded with the first video: it depends on more than a hundred
/// libraries, which would slow down every start of the game.
class VideoDecoder {
public:
    /// Throws if the decoder isn't installed.
    static const VideoDecoder& Get();

private:
    struct Library {
        Library(const char* name, int version);
        void* Find(const char* function) const;
        // Stays open for the rest of the process, since the function pointers lead into the
        // library.
        void* handle;
    };
    template <class F>
    struct Function {
        Function(const Library& library, const char* name) : function(reinterpret_cast<F*>(library.Find(name))) {}
        operator F*() const { return function; }
        F* function;
    };
    // The headers' major version becomes part of the file name, since structures such as AVFrame
    // can change their layout between major versions.
    Library util{"avutil", LIBAVUTIL_VERSION_MAJOR}, codec{"avcodec", LIBAVCODEC_VERSION_MAJOR},
        format{"avformat", LIBAVFORMAT_VERSION_MAJOR}, scale{"swscale", LIBSWSCALE_VERSION_MAJOR};

public:
// A further function needs a line below, with the library that exports it; inline helpers such as
// av_q2d need none.
#define VIDEO_FUNCTION(library, name) Function<decltype(::name)> name{library, #name};
    VIDEO_FUNCTION(format, avformat_open_input)
    VIDEO_FUNCTION(format, avformat_close_input)
    VIDEO_FUNCTION(format, avformat_find_stream_info)
    VIDEO_FUNCTION(format, av_find_best_stream)
    VIDEO_FUNCTION(format, av_read_frame)
    VIDEO_FUNCTION(format, av_seek_frame)
    VIDEO_FUNCTION(codec, avcodec_alloc_context3)
    VIDEO_FUNCTION(codec, avcodec_free_context)
    VIDEO_FUNCTION(codec, avcodec_parameters_to_context)
    VIDEO_FUNCTION(codec, avcodec_open2)
    VIDEO_FUNCTION(codec, avcodec_receive_frame)
    VIDEO_FUNCTION(codec, avcodec_send_packet)
    VIDEO_FUNCTION(codec, avcodec_flush_buffers)
    VIDEO_FUNCTION(codec, av_packet_alloc)
    VIDEO_FUNCTION(codec, av_packet_free)
    VIDEO_FUNCTION(codec, av_packet_unref)
    VIDEO_FUNCTION(util, av_strerror)
    VIDEO_FUNCTION(util, av_log_set_level)
    VIDEO_FUNCTION(util, av_dict_set)
    VIDEO_FUNCTION(util, av_dict_free)
    VIDEO_FUNCTION(util, av_frame_alloc)
    VIDEO_FUNCTION(util, av_frame_free)
    VIDEO_FUNCTION(scale, sws_getContext)
    VIDEO_FUNCTION(scale, sws_freeContext)
    VIDEO_FUNCTION(scale, sws_setColorspaceDetails)
    VIDEO_FUNCTION(scale, sws_getCoefficients)
    VIDEO_FUNCTION(scale, sws_scale)
#undef VIDEO_FUNCTION
};

}  // namespace Engine
