#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/base/Delegate.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// Limits for the clips kept in memory.
class KxSoundsSettings final : public ScriptableSingleton<KxSoundsSettings> {
public:
    float MaxBufferSize() const { return maxBufferSize; }
    float ClipsSizeToUnload() const { return clipsSizeToUnload; }
    float DelayToUnloadClip() const { return delayToUnloadClip; }

private:
    float maxBufferSize = 10;        // megabytes
    float clipsSizeToUnload = 5;     // megabytes to free when the buffer is full
    float delayToUnloadClip = 0.5f;  // seconds between freeing two clips
    REFLECT(KxSoundsSettings, Engine::Asset, maxBufferSize, clipsSizeToUnload, delayToUnloadClip)
};

/// Ogg Vorbis clips from the streaming assets, loaded and decoded on another thread and cached. When the cache
/// is full, the least recently used clips that aren't playing are dropped.
class StreamingAudioBuffer final : public Engine::Component {
public:
    using ClipPtr = std::shared_ptr<Engine::AudioClip>;
    using Callback = Engine::Delegate<void(const ClipPtr&)>;
    static constexpr std::string_view STREAMING_ASSETS_FOLDER = "StreamingAssets";
    static constexpr float MB_MULTIPLIER = 9.7e-7f;  // megabytes per byte

    /// Clips are cached by name. Sounds use the full paths of their links, since files in different folders may have the
    /// same name. The callback is called once, with null if loading fails.
    void LoadClip(const std::string& clipName, const std::string& clipPath, Callback onFinish);
    /// Removes the clip from the cache. Its memory is freed after that many seconds, if it isn't used any more.
    void UnloadClip(const std::string& audioClipNameToUnload, float time = 0);
    /// Drops clips that aren't playing, least recently used first, until ClipsSizeToUnload is freed.
    void UnloadAssets();

    float CurrentBufferSize() const { return currentBufferSize; }

private:
    struct BufferItem {
        ClipPtr Clip;
        float MemorySize;     // megabytes
        double LastLoadTime;  // when it was last requested
    };
    Engine::Task<> Load(std::string clipName, std::string url);
    void Finish(const std::string& clipName, const ClipPtr& clip, size_t bytes);

    std::map<std::string, BufferItem> cachedClips;
    std::map<std::string, std::vector<Callback>> loadingClips;
    float currentBufferSize = 0;
    REFLECT(StreamingAudioBuffer, Engine::Component)
};

}  // namespace Modules::General
