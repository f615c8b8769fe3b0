/*
 * Makes FFmpeg's functions available through pointers that are looked up by name at run time.
 * Constructing the object sets up four libraries and then fills one pointer per FILM_FUNCTION
 * line. Callers get the object from Get and use its members like the functions of the same name,
 * thanks to the conversion to F*.
 */
#pragma once
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace Engine {

/// The functions of the video decoder, loaded with the first film. It depends on more than a hundred libraries,
/// which would slow down every start of the game.
class FilmDecoder {
public:
    /// Throws if this machine doesn't have the decoder.
    static const FilmDecoder& Get();

private:
    struct Library {
        Library(const char* name, int version);
        void* Find(const char* function) const;
        void* handle;
    };
    template <class F>
    struct Function {
        // The cast is unchecked: F comes from the headers, so it fits only a library of the
        // version they describe.
        Function(const Library& library, const char* name) : function(reinterpret_cast<F*>(library.Find(name))) {}
        operator F*() const { return function; }
        F* function;
    };
    // Must stay above the functions, since members are initialised in order of declaration and
    // each function needs its library.
    Library util{"avutil", LIBAVUTIL_VERSION_MAJOR}, codec{"avcodec", LIBAVCODEC_VERSION_MAJOR},
        format{"avformat", LIBAVFORMAT_VERSION_MAJOR}, scale{"swscale", LIBSWSCALE_VERSION_MAJOR};

public:
// The :: picks the global declaration instead of the member being declared, and decltype only
// reads its type, so nothing has to be linked.
#define FILM_FUNCTION(library, name) Function<decltype(::name)> name{library, #name};
    FILM_FUNCTION(format, avformat_open_input)
    FILM_FUNCTION(format, avformat_close_input)
    FILM_FUNCTION(format, avformat_find_stream_info)
    FILM_FUNCTION(format, av_find_best_stream)
    FILM_FUNCTION(format, av_read_frame)
    FILM_FUNCTION(format, av_seek_frame)
    FILM_FUNCTION(codec, avcodec_alloc_context3)
    FILM_FUNCTION(codec, avcodec_free_context)
    FILM_FUNCTION(codec, avcodec_parameters_to_context)
    FILM_FUNCTION(codec, avcodec_open2)
    FILM_FUNCTION(codec, avcodec_receive_frame)
    FILM_FUNCTION(codec, avcodec_send_packet)
    FILM_FUNCTION(codec, avcodec_flush_buffers)
    FILM_FUNCTION(codec, av_packet_alloc)
    FILM_FUNCTION(codec, av_packet_free)
    FILM_FUNCTION(codec, av_packet_unref)
    FILM_FUNCTION(util, av_strerror)
    FILM_FUNCTION(util, av_log_set_level)
    FILM_FUNCTION(util, av_dict_set)
    FILM_FUNCTION(util, av_dict_free)
    FILM_FUNCTION(util, av_frame_alloc)
    FILM_FUNCTION(util, av_frame_free)
    FILM_FUNCTION(scale, sws_getContext)
    FILM_FUNCTION(scale, sws_freeContext)
    FILM_FUNCTION(scale, sws_setColorspaceDetails)
    FILM_FUNCTION(scale, sws_getCoefficients)
    FILM_FUNCTION(scale, sws_scale)
#undef FILM_FUNCTION
};

}  // namespace Engine
