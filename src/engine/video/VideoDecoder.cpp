/*
 * Opens the decoder's shared libraries and finds their functions when Get is first called; a
 * missing library or function throws an IoError.
 */
#include "engine/video/VideoDecoder.h"

#include <dlfcn.h>
#include <fmt/format.h>

#include "engine/base/Error.h"

namespace Engine {

VideoDecoder::Library::Library(const char* name, int version)
    : handle(dlopen(fmt::format("lib{}.so.{}", name, version).c_str(), RTLD_NOW)) {
    if (!handle) throw IoError(std::string("The video decoder cannot be loaded: ") + dlerror());
}

void* VideoDecoder::Library::Find(const char* function) const {
    if (void* found = dlsym(handle, function)) return found;
    throw IoError(std::string("The installed video decoder has another version: ") + dlerror());
}

const VideoDecoder& VideoDecoder::Get() {
    // If loading throws, the static stays uninitialised, so the next call tries again.
    static const VideoDecoder decoder;
    return decoder;
}

}  // namespace Engine
