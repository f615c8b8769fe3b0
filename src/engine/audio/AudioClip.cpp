/*
 * Holds 16-bit samples and converts them from and to .wav files. A clip sees its samples through a
 * span, while a shared pointer without a type keeps the memory behind it alive, whether that is a
 * vector or a mapped file. FromFile maps the file and walks through its chunks until it finds the
 * samples, without copying them. The reader for .wav assets goes through FromFile too, but then
 * copies the samples into a clip of its own.
 */
#include "engine/audio/AudioClip.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstring>

#include "engine/resources/Resources.h"

namespace Engine {

namespace {

/// The format is little-endian, like all supported machines.
template <class T>
T Read(std::string_view bytes, size_t at) {
    // Checked before each read, so a truncated header throws instead of reading past the mapping.
    // Copying the bytes also works where the value isn't aligned.
    if (at + sizeof(T) > bytes.size()) throw FormatError("The sound file ends too early");
    T value;
    std::memcpy(&value, bytes.data() + at, sizeof(T));
    return value;
}

template <class T>
void Append(std::string& bytes, T value) {
    bytes.append(reinterpret_cast<const char*>(&value), sizeof(T));
}

/// Memory-maps the file. Built files are replaced atomically, never truncated, which would crash the program.
std::shared_ptr<const void> Map(const std::filesystem::path& file, size_t size) {
    const int handle = ::open(file.c_str(), O_RDONLY | O_CLOEXEC);
    void* memory = handle < 0 ? MAP_FAILED : ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE, handle, 0);
    // The mapping stays valid after the file is closed.
    if (handle >= 0) ::close(handle);
    if (memory == MAP_FAILED) throw IoError("The file " + file.string() + " cannot be read");
    ::posix_madvise(memory, size, POSIX_MADV_WILLNEED);
    // Unmapping needs the size, so the deleter remembers it. The last clip or local pointer that
    // shares the memory runs it.
    return {memory, [size](const void* mapped) { ::munmap(const_cast<void*>(mapped), size); }};
}

/// Copies the samples, since a sound editor may save the file while the game runs.
const Resources::Reader reader(".wav", [](const std::filesystem::path& file) -> std::unique_ptr<Asset> {
    const std::unique_ptr<AudioClip> mapped = AudioClip::FromFile(file);
    const std::span<const int16_t> samples = mapped->Samples();
    return std::make_unique<AudioClip>(std::vector(samples.begin(), samples.end()), mapped->Channels(), mapped->Rate());
});

}  // namespace

AudioClip::AudioClip(std::vector<int16_t> newSamples, int channels, int rate) : channels(channels), rate(rate) {
    if (channels < 1 || channels > 2) throw ArgumentOutOfRangeError("channels", "A sound must have one or two channels");
    if (rate < 1) throw ArgumentOutOfRangeError("rate", "The sample rate must be positive");
    const auto owned = std::make_shared<const std::vector<int16_t>>(std::move(newSamples));
    // The span must be taken from the vector in its final place, behind the shared pointer, and
    // not from the parameter.
    samples = *owned;
    memory = owned;
}

std::unique_ptr<AudioClip> AudioClip::FromFile(const std::string& path) {
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    if (error || size < 12) throw FormatError("This is not a .wav file");
    const std::shared_ptr<const void> memory = Map(path, size);
    const std::string_view file(static_cast<const char*>(memory.get()), size);
    if (!file.starts_with("RIFF") || file.substr(8, 4) != "WAVE") throw FormatError("This is not a .wav file");
    int channels = 0, rate = 0;
    // A chunk starts with 8 bytes, its name and its length. Chunks with other names are skipped.
    for (size_t at = 12; at + 8 <= file.size();) {
        const std::string_view chunk = file.substr(at, 4);
        const size_t length = Read<uint32_t>(file, at + 4);
        at += 8;
        if (chunk == "fmt ") {
            if (Read<uint16_t>(file, at) != 1 || Read<uint16_t>(file, at + 14) != 16)
                throw FormatError("Only uncompressed 16-bit .wav files are supported");
            channels = Read<uint16_t>(file, at + 2);
            rate = static_cast<int>(Read<uint32_t>(file, at + 4));
        } else if (chunk == "data") {
            if (length > file.size() - at) throw FormatError("The sound file ends too early");
            // Also catches a file whose samples come before the format, as the channels are still
            // 0 then.
            if (channels < 1 || channels > 2 || rate < 1) throw FormatError("A .wav file needs one or two channels and a sample rate");
            auto clip = std::make_unique<AudioClip>();
            // Drops an incomplete frame at the end: 7 bytes in stereo are 3 whole samples, thus 1
            // frame and 2 samples.
            const size_t frames = length / 2 / static_cast<size_t>(channels);
            clip->samples = {reinterpret_cast<const int16_t*>(file.data() + at), frames * static_cast<size_t>(channels)};
            clip->memory = memory;
            clip->channels = channels;
            clip->rate = rate;
            return clip;
        }
        // Chunks are padded to an even length, so one of 5 bytes takes up 6.
        at += length + length % 2;
    }
    throw FormatError("The sound file has no samples");
}

std::string AudioClip::ToWave() const {
    // In bytes. 100 stereo frames are 200 samples or 400 bytes; the length after the first 8 bytes
    // is then 436, and the whole file has 444.
    const auto size = static_cast<uint32_t>(samples.size() * 2);
    const auto frame = static_cast<uint16_t>(2 * channels);
    std::string file = "RIFF";
    file.reserve(44 + size);
    Append<uint32_t>(file, 36 + size);
    file += "WAVEfmt ";
    Append<uint32_t>(file, 16);
    Append<uint16_t>(file, 1);
    Append<uint16_t>(file, static_cast<uint16_t>(channels));
    Append<uint32_t>(file, static_cast<uint32_t>(rate));
    Append<uint32_t>(file, static_cast<uint32_t>(rate) * frame);
    Append<uint16_t>(file, frame);
    Append<uint16_t>(file, 16);
    file += "data";
    Append<uint32_t>(file, size);
    file.append(reinterpret_cast<const char*>(samples.data()), size);
    return file;
}

}  // namespace Engine
