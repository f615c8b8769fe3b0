/*
 * Starts the sound right away and fetches its clip by path; until the clip arrives, a non-empty
 * loadingPath keeps the object from being ready. Stopping clears both.
 */
#include "audio/older/StreamingSoundObject.h"

#include "audio/older/SoundsManager.h"

namespace Modules::General {

void StreamingSoundObject::Play(float delay, float fadeIn) {
    SoundObject::Play(delay, fadeIn);
    // Set before LoadClip, which calls back immediately for a cached clip; otherwise the
    // comparison below would reject it.
    const std::string path = loadingPath = SubItem()->clipref.FullPath();
    const auto onLoaded = [this, path](const std::shared_ptr<Engine::AudioClip>& loaded) {
        // The sound may have been stopped by now, and the object may play another one.
        if (loadingPath == path) SetClip(loaded);
    };
    SoundsManager::Instance()->StreamingAudioBuffer().LoadClip(path, path, {this, onLoaded});
}

void StreamingSoundObject::SetClip(const std::shared_ptr<Engine::AudioClip>& loaded) {
    loadingPath.clear();
    clip = loaded;
    if (clip) return;
    // Reached only when loading failed.
    CustomDebug::LogWarning("Loaded audio clip is null. Name : " + SubItem()->Name());
    DestroyAudioObject();
}

void StreamingSoundObject::StopSound() {
    SingleSoundObject::StopSound();
    loadingPath.clear();
    clip = nullptr;
}

}  // namespace Modules::General
