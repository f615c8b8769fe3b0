/*
 * Starts sounds by key as copies of a template, and ends them centrally in the update. Each way of
 * playing leads to PlaySound, which makes room within the limits, creates the sound, mutes it if
 * its setting is off and enters it in the lists of active sounds. Stopping only queues a sound in
 * soundsToRemove; OnUpdate adds those that have finished, calls their callbacks and destroys them.
 * A handle can therefore outlive its sound, and calls that use it then do nothing.
 */
#include "audio/SoundManager.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/tween/Tweens.h"
#include "framework/Services.h"

namespace Modules::General {

using namespace Engine;

/// The sound behind a handle; null if it has ended or has another type.
static AudioSourceWrapper* SoundOf(const AudioSourceWrapperPtr& wrapper) { return dynamic_cast<AudioSourceWrapper*>(wrapper.Get()); }

// ---- start

void SoundManager::OnWake() {
    SingletonSceneBehaviour::OnWake();
    LoadSettings();
}

void SoundManager::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    CreateService<SoundManager>(container).SetImplementationInstance(this).BindTo<ISoundManager>().AsSingleton();
    // Loads the settings again, since the statistics service may not have been found on waking.
    LoadSettings();
    onComplete.Call();
}

std::shared_ptr<IStatisticsManager> SoundManager::StatisticsService() {
    if (!statisticsService) statisticsService = Services::GetService<IStatisticsManager>();
    return statisticsService;
}

void SoundManager::LoadSettings() {
    const std::shared_ptr<IStatisticsManager> statistics = StatisticsService();
    if (!statistics) return;  // keep the settings, which the game may have set itself
    SetIsSoundEnabled(statistics->IsSoundEnabled());
    SetIsMusicEnabled(statistics->IsMusicEnabled());
}

// ---- the table of sounds

void SoundManager::AddSound(const std::string& key, ISoundConfig* config, bool replaceIfExists, int limiter) {
    auto* sound = dynamic_cast<SoundConfig*>(config);
    if (!sound) return;
    if (replaceIfExists || !ContainsSound(key)) soundConfigs[key] = sound;
    // Applies even if the key keeps its present config. A limiter of 0 or less, like the default,
    // leaves an existing limit alone.
    if (limiter > 0) soundsLimiter[key] = limiter;
}

void SoundManager::AddSound(const std::string& key, AudioClip* clip, bool replaceIfExists, int limiter) {
    auto config = std::make_unique<SoundConfig>();
    config->Initialize(clip);
    AddSound(key, config.get(), replaceIfExists, limiter);
    // The table only refers to configs, so ownConfigs keeps this one alive. If the key was taken
    // and not replaced, the table holds another config and the new one is freed on return.
    if (soundConfigs[key] == config.get()) ownConfigs[key] = std::move(config);
}

// ---- playing

AudioSourceWrapperPtr SoundManager::Play(const std::string& key, SoundCallback finishPlayCallback) {
    return PlaySound(key, GetTransform().Position(), std::move(finishPlayCallback));
}

AudioSourceWrapperPtr SoundManager::Play(const std::string& key, const Vector3& position, SoundCallback finishPlayCallback) {
    return PlaySound(key, position, std::move(finishPlayCallback));
}

AudioSourceWrapperPtr SoundManager::AddSoundAndPlay(const std::string& key, AudioClip* soundClip, SoundCallback finishPlayCallback) {
    if (!ContainsSound(key)) AddSound(key, soundClip);
    return Play(key, std::move(finishPlayCallback));
}

AudioSourceWrapper* SoundManager::PlaySound(const std::string& key, const Vector3& position, SoundCallback finishPlayCallback) {
    // Comes before the new sound is in the lists, so that it can't be chosen as the one to stop.
    CheckActiveSounds(key);
    AudioSourceWrapper* sound = InstantiateSound(key, position, std::move(finishPlayCallback));
    if (!sound) return nullptr;
    // The type is known only after InstantiateSound has applied the config. Muting before Play
    // keeps a switched-off sound from being heard.
    sound->SetIsMuted(sound->TypeOfSound() == SoundType::Music ? !isMusicEnabled : !isSoundEnabled);
    sound->Play();
    activeSounds.push_back(sound);
    activeSoundsByKey[key].push_back(sound);
    return sound;
}

void SoundManager::CheckActiveSounds(const std::string& key) {
    // Stopped sounds don't count, although they only end with the next update.
    const auto isEnding = [this](const Ref<AudioSourceWrapper>& sound) {
        return !sound || !sound->IsValid() || std::find(soundsToRemove.begin(), soundsToRemove.end(), sound) != soundsToRemove.end();
    };
    // Filters a copy, because OnUpdate must still find the stopped sounds in activeSounds to end
    // them.
    std::vector<Ref<AudioSourceWrapper>> playing = activeSounds;
    std::erase_if(playing, isEnding);
    if (!playing.empty() && static_cast<int>(playing.size()) >= maxSoundsCount) {
        // With a maximum of 10 and ten sounds playing, the newest that isn't music is stopped, so
        // ten remain with the new one. If all ten are music, the newest of them goes.
        const auto effect =
            std::find_if(playing.rbegin(), playing.rend(), [](const auto& sound) { return sound->TypeOfSound() != SoundType::Music; });
        StopSound(effect != playing.rend() ? *effect : playing.back());
    }
    auto* sounds = activeSoundsByKey.Find(key);
    if (!sounds) return;
    // Runs after the first StopSound, so a sound just stopped for the total no longer counts for
    // its key.
    std::erase_if(*sounds, isEnding);
    const int* limit = soundsLimiter.Find(key);
    // With a limit of 2 and two sounds of this key, the newer is stopped and taken off, and
    // PlaySound adds the new one as the second. The test for an empty list protects back() if the
    // limit is 0.
    if (!limit || sounds->empty() || static_cast<int>(sounds->size()) < *limit) return;
    StopSound(sounds->back());
    sounds->pop_back();
}

AudioSourceWrapper* SoundManager::InstantiateSound(const std::string& key, const Vector3& position, SoundCallback finishPlayCallback) {
    const Ref<SoundConfig>* config = soundConfigs.Find(key);
    if (!config || !*config) {
        const std::string message = "Sound with key " + key + " not found";
        if (!silenceNoSoundExceptions) throw KeyNotFoundError(message);
        CustomDebug::LogError(message);
        return nullptr;
    }
    // With silenceNoSoundExceptions, a config without a clip passes and still gets a sound object.
    if (!(*config)->clip && !silenceNoSoundExceptions) throw NullReferenceError("SoundConfig with key " + key + " has no sound");
    if (!audioSourceWrapperPrefab) {
        CustomDebug::LogError("Sound with key " + key + " cannot be played: the sound manager has no audioSourceWrapperPrefab");
        return nullptr;
    }
    AudioSourceWrapper* sound = Instantiate(audioSourceWrapperPrefab.Get(), &GetTransform());
    sound->GetTransform().SetPosition(position);
    sound->Initialize(**config, std::move(finishPlayCallback));
    return sound;
}

// Returns true for a sound that is still active, even if it is already queued. OnUpdate skips the
// second entry, since the first has taken the sound out of activeSounds.
bool SoundManager::StopSound(AudioSourceWrapper* sound) {
    if (!sound || std::find(activeSounds.begin(), activeSounds.end(), sound) == activeSounds.end()) return false;
    soundsToRemove.push_back(sound);
    return true;
}

void SoundManager::OnUpdate() {
    for (const Ref<AudioSourceWrapper>& sound : activeSounds) {
        if (!sound) continue;
        sound->CustomUpdate(Time::Delta());
        if (sound->IsDone()) soundsToRemove.push_back(sound);
    }
    // Sounds stopped by callbacks end now, too, but no more than were playing before: callbacks that replace each other's
    // sounds would never finish.
    size_t next = 0;
    // Goes by index, since a callback that stops a sound appends to soundsToRemove. With three
    // active sounds, at most three end here; duplicate and null entries don't count.
    for (size_t left = activeSounds.size(); left > 0 && next < soundsToRemove.size(); ++next) {
        AudioSourceWrapper* sound = soundsToRemove[next];
        if (!sound || std::erase(activeSounds, sound) == 0) continue;
        --left;
        // The sound has left activeSounds but is not destroyed yet, so the callback can still read
        // it, and stopping it again returns false.
        Guarded("the end of a sound", this, [sound] { sound->FinishPlayCallback().Call(sound); });
        Destroy(&sound->Owner());
    }
    // Entries that were not reached stay queued for the next update.
    soundsToRemove.erase(soundsToRemove.begin(), soundsToRemove.begin() + static_cast<std::ptrdiff_t>(next));
    std::erase_if(activeSounds, [](const auto& sound) { return !sound; });
}

AudioSourceWrapper* SoundManager::PlaySoundWithFade(const std::string& key, float targetVolume, float duration,
                                                    SoundCallback finishPlayCallback) {
    AudioSourceWrapper* sound = PlaySound(key, GetTransform().Position(), std::move(finishPlayCallback));
    if (!sound) return nullptr;
    sound->SetVolume(0);
    // The fade's target is the sound itself, which lets StopSoundWithFade kill it.
    Tweens::To(sound, &AudioSourceWrapper::Volume, &AudioSourceWrapper::SetVolume, targetVolume, duration).SetClock(TweenClock::Unscaled);
    return sound;
}

// If the sound has already ended, this returns at once without calling the callback.
void SoundManager::StopSoundWithFade(const AudioSourceWrapperPtr& wrapper, float duration, Action callbackSoundFinishFadeOut) {
    Ref<AudioSourceWrapper> sound = SoundOf(wrapper);
    if (!sound) return;
    Tweens::Kill(sound);  // it may still be fading in
    // The fade belongs to the manager, so that the callback is called even if the sound ends before.
    const auto fade = [sound](float volume) {
        if (sound) sound->SetVolume(volume);
    };
    Tweens::Value(this, sound->Volume(), 0.0f, duration, fade)
        .SetClock(TweenClock::Unscaled)
        .OnComplete([this, sound, callback = std::move(callbackSoundFinishFadeOut)] {
            // Only queues the sound, so the fade's callback runs before OnUpdate ends it; if it
            // has ended meanwhile, this does nothing.
            StopSound(sound);
            callback.Call();
        });
}

// ---- single sounds

void SoundManager::Pause(const AudioSourceWrapperPtr& wrapper, const Reason& reason) {
    if (auto* sound = SoundOf(wrapper)) sound->Pause(reason);
}
void SoundManager::Unpause(const AudioSourceWrapperPtr& wrapper, const Reason& reason) {
    if (auto* sound = SoundOf(wrapper)) sound->Unpause(reason);
}
void SoundManager::Mute(const AudioSourceWrapperPtr& wrapper, const Reason& reason) {
    if (auto* sound = SoundOf(wrapper)) sound->Mute(reason);
}
void SoundManager::Unmute(const AudioSourceWrapperPtr& wrapper, const Reason& reason) {
    if (auto* sound = SoundOf(wrapper)) sound->Unmute(reason);
}
bool SoundManager::Stop(const AudioSourceWrapperPtr& wrapper) { return StopSound(SoundOf(wrapper)); }
void SoundManager::SetMuted(const AudioSourceWrapperPtr& wrapper, bool isMuted, const Reason& reason) {
    if (isMuted) Mute(wrapper, reason);
    else Unmute(wrapper, reason);
}

// ---- all sounds

template <class F>
void SoundManager::ForEachActive(F&& visit) {
    // A visitor must not add to activeSounds or remove from it during the loop. StopAll keeps to
    // this because Stop only queues.
    for (const Ref<AudioSourceWrapper>& sound : activeSounds)
        if (sound) visit(sound);
}

void SoundManager::PauseAll(const Reason& reason) {
    ForEachActive([&](const auto& sound) { Pause(sound, reason); });
}
void SoundManager::UnpauseAll(const Reason& reason) {
    ForEachActive([&](const auto& sound) { Unpause(sound, reason); });
}
void SoundManager::MuteAll(const Reason& reason) { SetMutedAll(true, reason); }
void SoundManager::UnmuteAll(const Reason& reason) { SetMutedAll(false, reason); }
void SoundManager::StopAll() {
    ForEachActive([&](const auto& sound) { Stop(sound); });
}
void SoundManager::SetMutedAll(bool isMuted, const Reason& reason) {
    ForEachActive([&](const auto& sound) { SetMuted(sound, isMuted, reason); });
}

// ---- settings

void SoundManager::ApplySetting(SoundType type, bool isEnabled) {
    ForEachActive([&](const auto& sound) {
        // Passes no reason, so switching a setting on leaves those sounds muted that still have
        // one.
        if (sound->TypeOfSound() == type) SetMuted(sound, !isEnabled);
    });
}

void SoundManager::SetIsSoundEnabled(bool value) {
    // Must be set before the sounds are visited: Unmute asks the manager for this value and would
    // otherwise apply the old one.
    isSoundEnabled = value;
    ApplySetting(SoundType::Common, value);
}

void SoundManager::SetIsMusicEnabled(bool value) {
    isMusicEnabled = value;
    ApplySetting(SoundType::Music, value);
}

void SoundManager::SetIsMutedGlobally(bool value) {
    if (value) return SetMutedAll(true);
    // Applies both settings again instead of unmuting everything, so sounds stay muted while their
    // setting is off or they have reasons left.
    SetIsSoundEnabled(isSoundEnabled);
    SetIsMusicEnabled(isMusicEnabled);
}

}  // namespace Modules::General
