#pragma once
#include <set>

#include "audio/older/SoundFader.h"
#include "audio/older/SoundItem.h"
#include "engine/scene/SceneObject.h"

namespace Modules::General {

/// A playing sound. It starts after a delay, fades in and out, and can be paused by several sources. SoundsManager reuses
/// the object afterwards. Unlike the delay, fades stand still while the time scale is 0.
class SoundObject : public Engine::Component {
public:
    /// Called once, in the frame after it ended or was stopped. That includes music replaced by other music, so a playlist
    /// should only continue if there is no SoundsManager::GetCurrentMusic().
    Engine::Action Callback;
    bool IsMusic = false;

    /// Prepares the object for a new sound: resets the state of the previous one.
    void SetSubItem(SoundSubItem* value);
    SoundSubItem* SubItem() const { return subItem; }
    const std::string& SoundID() const { return subItem->Item->Name; }
    /// Also true for parent categories.
    bool DoesBelongToCategory(const std::string& categoryName) const { return subItem->Item->Category->IsInCategory(categoryName); }

    virtual void Play(float delay, float fadeIn = 0);
    /// Starts the sound that many seconds later, which unlike other delays are game time.
    void Postpone(float seconds) { postponement = seconds; }
    /// The sound continues once all sources that paused it have resumed it.
    void Pause(bool pause = true, const std::string& pauseSource = "", float fadeTime = 0);
    /// Fades the volume of a sound that goes on playing.
    void FadeIn(float fadeTime);
    void FadeOut(float fadeTime);
    void Stop(float fadeOut = 0);
    /// Ends the sound now, without a fade; SoundsManager then reuses the object.
    void DestroyAudioObject();
    /// Stops the sound after that many seconds; 0: plays until the clip ends.
    void SetPlayingDuration(float seconds) { playingDuration = seconds; }
    float PlayingDuration() const { return playingDuration; }

    bool IsPlaying() const { return isPlaying && !isPaused; }
    bool IsPaused() const { return isPaused; }
    /// True once Stop was called, even while the sound still fades out.
    bool IsStopping() const { return isStopped; }
    bool IsFinish() const { return !isPlaying; }
    float PlayingTime() const { return playingTime; }
    double StartPlayingTime() const { return startPlayingTime; }

    /// The product of the sound's own volume, the master volume (that of manager, category and item), and the fade.
    float TotalVolume() const { return parameters.volume * masterVolume * fader.Fade(); }
    float MasterVolume() const { return masterVolume; }
    void SetMasterVolume(float value) { Change(masterVolume, value); }

    // All parameters together, then each of them.
    const SoundParameters& Parameters() const { return parameters; }
    void ApplySettings(const SoundParameters& value);
    bool Mute() const { return parameters.mute; }
    void SetMute(bool value) { Change(parameters.mute, value); }
    bool Loop() const { return parameters.loop; }
    void SetLoop(bool value) { Change(parameters.loop, value); }
    int Priority() const { return parameters.priority; }
    void SetPriority(int value) { Change(parameters.priority, value); }
    float Volume() const { return parameters.volume; }
    void SetVolume(float value) { Change(parameters.volume, value); }
    float Pitch() const { return parameters.pitch; }
    void SetPitch(float value) { Change(parameters.pitch, value); }
    float Pan() const { return parameters.pan; }
    void SetPan(float value) { Change(parameters.pan, value); }
    float SpatialBlend() const { return parameters.spatialBlend; }
    void SetSpatialBlend(float value) { Change(parameters.spatialBlend, value); }
    float Spread() const { return parameters.spread; }
    void SetSpread(float value) { Change(parameters.spread, value); }
    float MinDistance() const { return parameters.minDistance; }
    void SetMinDistance(float value) { Change(parameters.minDistance, value); }
    float MaxDistance() const { return parameters.maxDistance; }
    void SetMaxDistance(float value) { Change(parameters.maxDistance, value); }
    bool OverrideZAxis() const { return parameters.overrideZAxis; }
    void SetOverrideZAxis(bool value) { Change(parameters.overrideZAxis, value); }
    float ZAxisPosition() const { return parameters.zAxisPosition; }
    void SetZAxisPosition(float value) { Change(parameters.zAxisPosition, value); }

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override { DestroyAudioObject(); }

    virtual void ApplyParameters() = 0;
    virtual void ApplyPause() = 0;
    virtual void OnPlay() = 0;
    virtual void StopSound() = 0;
    /// Playback is delayed until this is true.
    virtual bool IsReady() const { return true; }
    /// True if playback has finished by itself.
    virtual bool HasEnded() const = 0;

private:
    template <class T>
    void Change(T& parameter, T value) {
        if (std::exchange(parameter, value) != value) ApplyParameters();
    }

    enum class FadeAction { None, Pause, Stop };  // what follows a fade

    /// Applies the current volume. Once the fade has ended, pauses or stops the sound if that was its purpose.
    void UpdateFade();
    void StartOverlappingCopy();

    SoundParameters parameters;
    SoundSubItem* subItem = nullptr;
    float masterVolume = 1;
    SoundFader fader;
    FadeAction afterFade = FadeAction::None;
    std::set<std::string> pauseSources;
    float postponement = 0;     // before the delay begins
    float remainingDelay = -1;  // seconds until playback starts; negative afterwards
    float fadeInTime = 0;
    float playingTime = 0, playingDuration = 0;
    double startPlayingTime = 0;
    bool isPlaying = false, isPaused = false, isStopped = false;

    REFLECT(SoundObject, Engine::Component, parameters)
};

}  // namespace Modules::General
