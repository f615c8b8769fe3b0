#pragma once
#include "audio/SoundConfig.h"

namespace Modules::General {

/// A playing sound, created and destroyed by the sound manager. It can be muted or paused for several reasons, and
/// continues once all of them are removed.
class AudioSourceWrapper final : public Engine::Component, public IAudioSourceWrapper {
public:
    using Reason = ISoundManager::Reason;

    void Initialize(const SoundConfig& config, SoundCallback finishCallback);
    void CustomUpdate(float deltaTime);

    void Play() { source->Play(); }
    void Pause(const Reason& reason);
    void Unpause(const Reason& reason);
    void Mute(const Reason& reason);
    void Unmute(const Reason& reason);

    bool IsValid() const { return source; }
    /// Always false for loops, unless their clip is unloaded.
    bool IsDone() const;
    const SoundCallback& FinishPlayCallback() const { return finishPlayCallback; }
    bool IsMuted() const { return source->mute; }
    void SetIsMuted(bool value) { source->mute = value; }
    float Volume() const { return source->volume; }
    void SetVolume(float value) { source->volume = value; }
    SoundType TypeOfSound() const { return typeOfSound; }
    void SetTypeOfSound(SoundType value) { typeOfSound = value; }
    ISoundManager* Manager();

    std::string ToString() const;

private:
    Engine::Ref<Engine::AudioSource> source;
    SoundCallback finishPlayCallback;
    bool didStart = false;
    std::vector<std::string> mutedReasons, pausedReasons;
    Engine::Ref<ISoundManager> soundManager;
    SoundType typeOfSound = SoundType::Common;

    REFLECT(AudioSourceWrapper, Engine::Component, source)
};

}  // namespace Modules::General
