/*
 * Declares the sound object that the native engine plays, known to it by uniqueID.
 */
#pragma once
#include "audio/older/KxSoundManager.h"
#include "audio/older/SoundObject.h"

namespace Modules::General {

/// Plays through the phone's native sound engine, which reports the end.
class NativeSoundObject final : public SoundObject {
protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void ApplyParameters() override;
    void ApplyPause() override { KxSoundManager::PauseSound(uniqueID, IsPaused()); }
    void OnPlay() override;
    void StopSound() override;
    bool HasEnded() const override { return hasEnded; }

private:
    // The event reports each stopped sound, whichever object started it, hence the comparison.
    // Once set, hasEnded stays true until the next OnPlay.
    void KxSoundManager_OnStoppedSound(const std::string& uid) { hasEnded = hasEnded || uid == uniqueID; }
    KxSoundManager::Sound Describe() const;

    std::string uniqueID;
    Engine::Vector3 lastPosition{0, 0, 0};
    bool hasEnded = false;
    REFLECT(NativeSoundObject, SoundObject)
};

}  // namespace Modules::General
