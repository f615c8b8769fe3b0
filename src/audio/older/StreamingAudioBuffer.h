#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/base/Delegate.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// How much of what was fetched stays in memory.
class KxSoundsSettings final : public ScriptableSingleton<KxSoundsSettings> {
public:
    float MaxBufferSize() const { return maxBufferSize; }
    float ClipsSizeToUnload() const { return clipsSizeToUnload; }
    float DelayToUnloadClip() const { return delayToUnloadClip; }

private:
    float maxBufferSize = 10;        // megabytes
    float clipsSizeToUnload = 5;     // at once, when there are more
    float delayToUnloadClip = 0.5f;  // seconds between two of them
    REFLECT(KxSoundsSettings, Engine::Asset, maxBufferSize, clipsSizeToUnload, delayToUnloadClip)
};

/// Clips from the folder of streaming assets, Ogg Vorbis. They are fetched and decoded beside the game and kept for the next
/// time; when there are too many, those go that have not been asked for the longest time and do not play.
class StreamingAudioBuffer final : public Engine::Component {
public:
    using ClipPtr = std::shared_ptr<Engine::AudioClip>;
    using Callback = Engine::Delegate<void(const ClipPtr&)>;
    static constexpr float MB_MULTIPLIER = 9.7e-7f;  // megabytes a byte

    /// Calls back once, with none when that fails.
    void LoadClip(const std::string& clipName, const std::string& clipPath, Callback onFinish);
    void UnloadClip(const std::string& audioClipNameToUnload, float time = 0);
    /// Makes room, unless it is at that already.
    void UnloadAssets();

    float CurrentBufferSize() const { return currentBufferSize; }
    bool IsCached(const std::string& clipName) const { return cachedClips.contains(clipName); }

private:
    struct BufferItem {
        ClipPtr Clip;
        float MemorySize;     // megabytes
        double LastLoadTime;  // when it was last asked for
    };
    Engine::Task<> Load(std::string clipName, std::string url);
    void Finish(const std::string& clipName, const ClipPtr& clip, size_t bytes);

    std::map<std::string, BufferItem> cachedClips;
    std::map<std::string, std::vector<Callback>> loadingClips;
    float currentBufferSize = 0;
    REFLECT(StreamingAudioBuffer, Engine::Component)
};

}  // namespace Modules::General
