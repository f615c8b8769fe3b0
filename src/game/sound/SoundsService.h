#pragma once
#include "framework/abstraction/ISoundManager.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// Plays the game's sounds by key, and controls the player's sound and music settings.
class ISoundsService {
public:
    virtual ~ISoundsService() = default;
    virtual bool IsMusicEnabled() = 0;
    virtual void SetIsMusicEnabled(bool value) = 0;
    virtual bool IsSoundEnabled() = 0;
    virtual void SetIsSoundEnabled(bool value) = 0;
    /// The callback runs when the sound ends or is stopped.
    virtual AudioSourceWrapperPtr Play(const std::string& key, Delegate<void()> finishPlayCallback = {}) = 0;
    virtual void Pause(const AudioSourceWrapperPtr& source) = 0;
    virtual void Unpause(const AudioSourceWrapperPtr& source) = 0;
    virtual void Stop(const AudioSourceWrapperPtr& source) = 0;
    /// Doesn't change the player's setting.
    virtual void PauseMusic() = 0;
    virtual void UnpauseMusic() = 0;
    virtual void MuteAll(const ISoundManager::Reason& reason = {}) = 0;
    virtual void UnmuteAll(const ISoundManager::Reason& reason = {}) = 0;
};

}  // namespace Hc::Services
