#pragma once
#include "audio/AudioSourceWrapper.h"
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/singletons/SingletonSceneBehaviour.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// Plays sounds by key; the table of keys is in its template, which also names the template for a playing sound:
/// "audioSourceWrapperPrefab": "@Prefabs/Managers/Sound".
///
/// If too many sounds are playing, a new one replaces the most recent one; music only if nothing else is playing. A
/// stopped sound ends with the next update, and its callback is called like that of a finished one. So a playlist should
/// only continue if the callback's argument is still the current track.
///
/// The player's settings only apply to these sounds. To control an AudioSource in a template, too, mute its AudioGroup.
class SoundManager final : public SingletonSceneBehaviour<SoundManager>, public ISoundManager, public IRegisterable {
public:
    bool IsSoundEnabled() override { return isSoundEnabled; }
    void SetIsSoundEnabled(bool value) override;
    bool IsMusicEnabled() override { return isMusicEnabled; }
    void SetIsMusicEnabled(bool value) override;
    void SetIsMutedGlobally(bool value) override;
    void AddSound(const std::string& key, ISoundConfig* config, bool replaceIfExists = false, int limiter = -1) override;
    void AddSound(const std::string& key, Engine::AudioClip* clip, bool replaceIfExists = false, int limiter = -1) override;
    bool ContainsSound(const std::string& key) override { return soundConfigs.Contains(key); }
    AudioSourceWrapperPtr Play(const std::string& key, SoundCallback finishPlayCallback = {}) override;
    AudioSourceWrapperPtr AddSoundAndPlay(const std::string& key, Engine::AudioClip* soundClip,
                                          SoundCallback finishPlayCallback = {}) override;
    AudioSourceWrapperPtr Play(const std::string& key, const Engine::Vector3& position, SoundCallback finishPlayCallback = {}) override;
    void Pause(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) override;
    void PauseAll(const Reason& reason = {}) override;
    void Unpause(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) override;
    void UnpauseAll(const Reason& reason = {}) override;
    void Mute(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) override;
    void MuteAll(const Reason& reason = {}) override;
    void Unmute(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) override;
    void UnmuteAll(const Reason& reason = {}) override;
    bool Stop(const AudioSourceWrapperPtr& wrapper) override;
    void StopAll() override;
    void SetMuted(const AudioSourceWrapperPtr& wrapper, bool isMuted, const Reason& reason = {}) override;
    void SetMutedAll(bool isMuted, const Reason& reason = {}) override;
    void ToggleSoundAvailability(bool isEnabled) override { SetIsSoundEnabled(isEnabled); }

    int Order() const override { return 21; }
    int ServiceId() const override { return 21; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    /// Where the player's sound settings are stored; null if the game stores them itself.
    std::shared_ptr<IStatisticsManager> StatisticsService();

    /// Fades use real time, whatever the time scale.
    AudioSourceWrapper* PlaySoundWithFade(const std::string& key, float targetVolume, float duration,
                                          SoundCallback finishPlayCallback = {});
    void StopSoundWithFade(const AudioSourceWrapperPtr& wrapper, float duration, Engine::Action callbackSoundFinishFadeOut = {});

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    void LoadSettings();
    void ApplySetting(SoundType type, bool isEnabled);
    /// Stops the most recent sound if a limit is reached.
    void CheckActiveSounds(const std::string& key);
    /// For an unknown key it throws, or returns null if silenceNoSoundExceptions is set.
    AudioSourceWrapper* InstantiateSound(const std::string& key, const Engine::Vector3& position, SoundCallback finishPlayCallback);
    AudioSourceWrapper* PlaySound(const std::string& key, const Engine::Vector3& position, SoundCallback finishPlayCallback);
    bool StopSound(AudioSourceWrapper* sound);
    template <class F>
    void ForEachActive(F&& visit);

    bool silenceNoSoundExceptions = false;
    Engine::OrderedMap<std::string, Engine::Ref<SoundConfig>> soundConfigs;
    Engine::Ref<AudioSourceWrapper> audioSourceWrapperPrefab;
    int maxSoundsCount = 10;
    Engine::OrderedMap<std::string, int> soundsLimiter;
    std::vector<Engine::Ref<AudioSourceWrapper>> activeSounds;  // oldest first
    std::vector<Engine::Ref<AudioSourceWrapper>> soundsToRemove;
    Engine::OrderedMap<std::string, std::vector<Engine::Ref<AudioSourceWrapper>>> activeSoundsByKey;
    std::map<std::string, std::unique_ptr<SoundConfig>> ownConfigs;  // for clips added without a config
    std::shared_ptr<IStatisticsManager> statisticsService;
    bool isSoundEnabled = true;
    bool isMusicEnabled = true;

    REFLECT(SoundManager, Engine::Component, silenceNoSoundExceptions, soundConfigs, audioSourceWrapperPrefab, maxSoundsCount,
            soundsLimiter)
};

}  // namespace Modules::General
