/*
 * Drives one audio source for the sound manager: it copies a config into the source, follows the
 * playback to tell when it has ended, and keeps separate lists of reasons for pausing and muting.
 * The manager calls Initialize before Play, then CustomUpdate and IsDone in each of its updates.
 */
#include "audio/AudioSourceWrapper.h"

#include "audio/SoundManager.h"
#include "framework/Services.h"

namespace Modules::General {

using namespace Engine;

void AudioSourceWrapper::Initialize(const SoundConfig& config, SoundCallback finishCallback) {
    typeOfSound = config.soundType;
    source->clip = config.clip;
    source->outputGroup = config.outputGroup;
    source->loop = config.loop;
    source->priority = config.priority;
    source->volume = config.volume;
    source->pitch = config.pitch;
    source->stereoPan = config.stereoPan;
    source->spatialBlend = config.spatialBlend;
    source->dopplerLevel = config.dopplerLevel;
    source->spread = config.spread;
    source->rolloffMode = config.rolloffMode;
    source->minDistance = config.minDistance;
    source->maxDistance = config.maxDistance;
    finishPlayCallback = std::move(finishCallback);
}

void AudioSourceWrapper::CustomUpdate(float) {
    if (source && source->PlayTime() > 0) didStart = true;
}

// A position of zero counts as an end only after CustomUpdate has seen it above zero, since a
// sound that has yet to begin is at zero, too. Without a source the sound is done, so that the
// manager removes it.
bool AudioSourceWrapper::IsDone() const {
    if (!source) return true;
    if (source->loop && source->clip) return false;
    // A short sound may start and end within one slow frame.
    const bool hasEnded = source->WasStarted() && !source->IsPlaying() && !source->IsPaused();
    return hasEnded || (didStart && source->PlayTime() <= 0);
}

// A missing or empty reason is not kept, so it can't hold a sound back later.
static void Add(std::vector<std::string>& reasons, const ISoundManager::Reason& reason) {
    if (reason && !reason->empty()) reasons.push_back(*reason);
}
/// True if no reasons are left.
static bool Remove(std::vector<std::string>& reasons, const ISoundManager::Reason& reason) {
    // Erases all copies: after two calls of Pause with "menu", one Unpause with "menu" is enough.
    if (reason) std::erase(reasons, *reason);
    return reasons.empty();
}

void AudioSourceWrapper::Pause(const Reason& reason) {
    Add(pausedReasons, reason);
    source->Pause();
}

void AudioSourceWrapper::Unpause(const Reason& reason) {
    if (Remove(pausedReasons, reason)) source->Resume();
}

void AudioSourceWrapper::Mute(const Reason& reason) {
    Add(mutedReasons, reason);
    source->mute = true;
}

void AudioSourceWrapper::Unmute(const Reason& reason) {
    if (!Remove(mutedReasons, reason)) return;
    // The player's setting has the last word: music stays muted here while music is switched off.
    source->mute = !(typeOfSound == SoundType::Music ? Manager()->IsMusicEnabled() : Manager()->IsSoundEnabled());
}

ISoundManager* AudioSourceWrapper::Manager() {
    // The registered service is preferred to the singleton; while neither is found, each call
    // looks again.
    if (!soundManager) soundManager = Services::SoundManager();
    if (!soundManager) soundManager = SoundManager::Instance();
    return soundManager;
}

std::string AudioSourceWrapper::ToString() const {
    const auto flag = [](bool value) { return value ? "True" : "False"; };
    return fmt::format("[AudioSourceWrapper] clip = {}; isPlaying = {}; loop = {}", source->clip ? source->clip->Name() : "null",
                       flag(source->IsPlaying()), flag(source->loop));
}

}  // namespace Modules::General
