/*
 * Fetches Ogg Vorbis files, turns them into 16-bit samples and hands one shared clip to everyone
 * who asked for its name. LoadClip answers from the cache or starts Load, which passes its result,
 * even a failed one, to Finish; that stores the clip, calls the waiting callbacks and trims the
 * cache if it has grown too large. Decode works on the bytes alone and touches no member, so it
 * can run on a worker.
 */
#include "audio/older/StreamingAudioBuffer.h"

#include <vorbis/vorbisfile.h>

#include "audio/older/SoundsManager.h"
#include "engine/base/MainThread.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/net/WebRequest.h"
#include "framework/extensions/PathUtils.h"

namespace Modules::General {

using namespace Engine;

/// Null if the data isn't mono or stereo Ogg Vorbis.
static StreamingAudioBuffer::ClipPtr Decode(const std::string& bytes) {
    struct Reader {
        const std::string& bytes;
        size_t position = 0;
    } reader{bytes};
    // Without a seek function, vorbisfile reads the data as a forward-only stream. A read result
    // of 0 marks its end.
    const ov_callbacks callbacks{[](void* to, size_t size, size_t count, void* from) {
                                     auto& source = *static_cast<Reader*>(from);
                                     const size_t taken = std::min(size * count, source.bytes.size() - source.position);
                                     std::memcpy(to, source.bytes.data() + source.position, taken);
                                     source.position += taken;
                                     return size > 0 ? taken / size : 0;
                                 },
                                 nullptr, nullptr, nullptr};
    OggVorbis_File file;
    if (ov_open_callbacks(&reader, &file, nullptr, 0, callbacks) != 0) return nullptr;
    // Created only after a successful open, so that each later return, such as the one for three
    // channels, clears the decoder's state.
    const std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> closer(&file, ov_clear);
    const vorbis_info info = *ov_info(&file, -1);
    if (info.channels < 1 || info.channels > 2) return nullptr;

    std::vector<int16_t> samples;
    char part[4096];
    int section = 0;
    for (;;) {
        // Asks for little-endian, signed 16-bit samples. The count is in bytes: 4096 of them
        // become 2048 values, or 1024 per channel in stereo.
        const long count = ov_read(&file, part, sizeof(part), 0, 2, 1, &section);
        if (count < 0) continue;  // a gap in the data, after which decoding continues
        if (count == 0) break;
        const size_t before = samples.size();
        samples.resize(before + static_cast<size_t>(count) / 2);
        std::memcpy(&samples[before], part, static_cast<size_t>(count));
    }
    return std::make_shared<AudioClip>(std::move(samples), info.channels, static_cast<int>(info.rate));
}

void StreamingAudioBuffer::LoadClip(const std::string& clipName, const std::string& clipPath, Callback onFinish) {
    // For a cached clip the callback runs before LoadClip returns, so callers must have their
    // state ready by then.
    if (const auto cached = cachedClips.find(clipName); cached != cachedClips.end()) {
        cached->second.LastLoadTime = Time::RealSinceStart();
        return onFinish.Call(cached->second.Clip);
    }
    // Only the first request for a name starts a load; later ones join its list.
    std::vector<Callback>& waiting = loadingClips[clipName];
    waiting.push_back(std::move(onFinish));
    if (waiting.size() > 1) return;
    // "Assets/StreamingAssets/Music/a.ogg" becomes "Music/a.ogg"; a path without the folder is
    // used as it is.
    const std::string folder = fmt::format("{}/", STREAMING_ASSETS_FOLDER);
    const size_t at = clipPath.find(folder);
    const std::string inside = at == std::string::npos ? clipPath : clipPath.substr(at + folder.size());
    Load(clipName, PathUtils::AppendWwwFilePrefix(PathUtils::GetStreamingAssetsFile(inside)));
}

// Takes its strings by value, because the coroutine outlives the caller's arguments once it is
// suspended.
Task<> StreamingAudioBuffer::Load(std::string clipName, std::string url) {
    const auto request = WebRequest::Get(url);
    co_await request->Ended();
    ClipPtr clip;
    if (request->Error().empty()) {
        const auto decoding = Workers::Run([request] { return Decode(request->Text()); });
        clip = co_await decoding;
    }
    Finish(clipName, clip, request->Text().size());
}

void StreamingAudioBuffer::Finish(const std::string& clipName, const ClipPtr& clip, size_t bytes) {
    if (clip) {
        clip->SetName(clipName);
        // Counts the bytes of the fetched file, not the decoded samples: 2,000,000 bytes add 1.94.
        const float size = static_cast<float>(bytes) * MB_MULTIPLIER;
        cachedClips[clipName] = {clip, size, Time::RealSinceStart()};
        currentBufferSize += size;
    }
    // Takes the list out of the map first, so a callback may request the same name again without
    // changing the list being walked.
    const std::vector<Callback> waiting = std::move(loadingClips.extract(clipName).mapped());
    for (const Callback& each : waiting) each.Call(clip);
    if (currentBufferSize > KxSoundsSettings::Instance().MaxBufferSize()) UnloadAssets();
}

void StreamingAudioBuffer::UnloadAssets() {
    const std::vector<std::string> used = SoundsManager::GetUsedAudioClipNames();
    std::vector<std::pair<double, std::string>> candidates;
    for (const auto& [name, item] : cachedClips)
        if (std::find(used.begin(), used.end(), name) == used.end()) candidates.emplace_back(item.LastLoadTime, name);
    // Oldest request first. With the default settings and clips of 2 MB each, three are dropped
    // (2, 4, then 6 > 5), after 0, 0.5 and 1 seconds.
    std::sort(candidates.begin(), candidates.end());
    const KxSoundsSettings& settings = KxSoundsSettings::Instance();
    float freed = 0, delay = 0;
    for (const auto& [time, name] : candidates) {
        // Must be read before UnloadClip, which erases the entry.
        freed += cachedClips[name].MemorySize;
        UnloadClip(name, delay);
        delay += settings.DelayToUnloadClip();
        if (freed > settings.ClipsSizeToUnload()) break;
    }
}

void StreamingAudioBuffer::UnloadClip(const std::string& audioClipNameToUnload, float time) {
    const auto found = cachedClips.find(audioClipNameToUnload);
    if (found == cachedClips.end()) return;
    // The size falls at once, even if the memory is released later.
    currentBufferSize -= found->second.MemorySize;
    if (time > 0) MainThread::PostLater(time, [clip = found->second.Clip] {});  // holds a reference until then
    cachedClips.erase(found);
}

}  // namespace Modules::General
