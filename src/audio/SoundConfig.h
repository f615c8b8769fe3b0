#pragma once
#include "engine/audio/AudioSource.h"
#include "framework/abstraction/ISoundManager.h"

namespace Modules::General {

/// Which of the player's settings controls the sound.
enum class SoundType { Common, Music };
REFLECT_ENUM(SoundType, Common, Music)

/// How a sound is played. Wherever content expects a SoundConfig, it can also name a clip or recipe, which is played
/// with the default settings; a looping recipe then plays as a loop.
class SoundConfig final : public Engine::Asset, public ISoundConfig {
public:
    Engine::Ref<Engine::AudioClip> clip;
    SoundType soundType = SoundType::Common;
    Engine::Ref<Engine::AudioGroup> outputGroup;
    bool loop = false;
    int priority = 128;
    float volume = 1;
    float pitch = 1;
    float stereoPan = 0;
    float spatialBlend = 0;  // 1: heard from the position at which it is played; 0: everywhere
    float dopplerLevel = 1;
    int spread = 0;
    Engine::AudioRolloffMode rolloffMode = Engine::AudioRolloffMode::Logarithmic;
    float minDistance = 1;
    float maxDistance = 500;

    void Initialize(Engine::AudioClip* currentClip) override { clip = currentClip; }

    REFLECT(SoundConfig, Engine::Asset, clip, soundType, outputGroup, loop, priority, volume, pitch, stereoPan, spatialBlend, dopplerLevel,
            spread, rolloffMode, minDistance, maxDistance)
};

}  // namespace Modules::General
