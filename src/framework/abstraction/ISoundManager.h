/*
 * Declares the interface for playing sounds that are registered under string keys. A clip or a
 * config is added under a key, Play starts it and returns a handle, and that handle is passed back
 * to pause, mute or stop this one sound. The variants ending in All need no handle.
 */
#pragma once
#include <optional>

#include "engine/base/Delegate.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

namespace Engine {
// Declared only, since pointers are all that is used here; code that works with a clip has to
// include its header.
class AudioClip;
}

namespace Modules::General {
inline namespace Abstraction {

/// A handle to a playing sound, without operations of its own; null once the sound has ended.
class IAudioSourceWrapper {
public:
    virtual ~IAudioSourceWrapper() = default;
};
using AudioSourceWrapperPtr = Engine::Ref<IAudioSourceWrapper>;
using SoundCallback = Engine::Delegate<void(const AudioSourceWrapperPtr&)>;

class ISoundConfig {
public:
    virtual ~ISoundConfig() = default;
    virtual void Initialize(Engine::AudioClip* currentClip) = 0;
};

/// Plays sounds by key. A sound can be muted or paused for several reasons, and continues once all are removed.
class ISoundManager {
public:
    using Reason = std::optional<std::string>;

    virtual ~ISoundManager() = default;
    virtual bool IsSoundEnabled() = 0;
    virtual void SetIsSoundEnabled(bool value) = 0;
    virtual bool IsMusicEnabled() = 0;
    virtual void SetIsMusicEnabled(bool value) = 0;
    // Takes no reason, unlike MuteAll, and has no getter, so callers can't hold separate claims
    // through it.
    virtual void SetIsMutedGlobally(bool value) = 0;
    // The two overloads differ only in the pointer type, so a bare nullptr as the second argument
    // doesn't compile.
    virtual void AddSound(const std::string& key, ISoundConfig* config, bool replaceIfExists = false, int limiter = -1) = 0;
    virtual void AddSound(const std::string& key, Engine::AudioClip* clip, bool replaceIfExists = false, int limiter = -1) = 0;
    virtual bool ContainsSound(const std::string& key) = 0;
    virtual AudioSourceWrapperPtr Play(const std::string& key, SoundCallback finishPlayCallback = {}) = 0;
    virtual AudioSourceWrapperPtr AddSoundAndPlay(const std::string& key, Engine::AudioClip* soundClip,
                                                  SoundCallback finishPlayCallback = {}) = 0;
    virtual AudioSourceWrapperPtr Play(const std::string& key, const Engine::Vector3& position, SoundCallback finishPlayCallback = {}) = 0;
    // Remove a reason with the same value it was set with. A sound paused for "menu" and "ad"
    // stays paused after Unpause with "menu" and continues only once "ad" is removed too. Leaving
    // the argument out gives nullopt, which differs from every string, even an empty one.
    virtual void Pause(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) = 0;
    virtual void PauseAll(const Reason& reason = {}) = 0;
    virtual void Unpause(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) = 0;
    virtual void UnpauseAll(const Reason& reason = {}) = 0;
    virtual void Mute(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) = 0;
    virtual void MuteAll(const Reason& reason = {}) = 0;
    virtual void Unmute(const AudioSourceWrapperPtr& wrapper, const Reason& reason = {}) = 0;
    virtual void UnmuteAll(const Reason& reason = {}) = 0;
    virtual bool Stop(const AudioSourceWrapperPtr& wrapper) = 0;
    virtual void StopAll() = 0;
    // Takes the wanted state as an argument, for callers that hold it in a variable; use the same
    // reason for muting and unmuting.
    virtual void SetMuted(const AudioSourceWrapperPtr& wrapper, bool isMuted, const Reason& reason = {}) = 0;
    virtual void SetMutedAll(bool isMuted, const Reason& reason = {}) = 0;
    // Despite its name, it takes the wanted state rather than flipping the current one.
    virtual void ToggleSoundAvailability(bool isEnabled) = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
