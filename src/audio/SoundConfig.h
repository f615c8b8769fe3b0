#pragma once
#include "engine/audio/AudioSource.h"
#include "framework/abstraction/ISoundManager.h"

namespace Modules::General {

/// Which of the player's switches it obeys.
enum class SoundType { Common, Music };
REFLECT_ENUM(SoundType, Common, Music)

/// How a sound is played. A clip or a recipe serves as one too, with the defaults; a recipe that is made as a
/// loop plays as one. So only what differs needs a file of its own.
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
    float spatialBlend = 0;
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
