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

    const SoundParameters& Parameters() const { return parameters; }
    void SetParameters(const SoundParameters& value);
    void SetMasterVolume(float value);
    float TotalVolume() const { return parameters.volume * masterVolume * fader.Fade(); }
    /// Prepares the object for a new sound: resets the state of the previous one.
    void SetSubItem(SoundSubItem* value);
    SoundSubItem* SubItem() const { return subItem; }
    const std::string& SoundID() const { return subItem->Item->Name; }
    /// Also true for parent categories.
    bool DoesBelongToCategory(const std::string& categoryName) const { return subItem->Item->Category->IsInCategory(categoryName); }
    /// Stops the sound after that many seconds; 0: plays until the clip ends.
    void SetPlayingDuration(float seconds) { playingDuration = seconds; }
    float PlayingTime() const { return playingTime; }
    double StartPlayingTime() const { return startPlayingTime; }

    virtual void Play(float delay, float fadeIn = 0);
    /// The sound continues once all sources that paused it have resumed it.
    void Pause(bool pause, const std::string& pauseSource, float fadeTime = 0);
    /// Fades the volume of a sound that goes on playing.
    void FadeIn(float fadeTime);
    void FadeOut(float fadeTime);
    void Stop(float fadeOut = 0);
    void StopImmediately();

    bool IsPlaying() const { return isPlaying && !isPaused; }
    bool IsPaused() const { return isPaused; }
    /// True once Stop was called, even while the sound still fades out.
    bool IsStopping() const { return isStopped; }
    bool IsFinish() const { return !isPlaying; }

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override { StopImmediately(); }

    virtual void ApplyParameters() = 0;
    virtual void ApplyPause() = 0;
    virtual void OnPlay() = 0;
    virtual void StopSound() = 0;
    /// Playback is delayed until this is true.
    virtual bool IsReady() const { return true; }
    /// True if playback has finished by itself.
    virtual bool HasEnded() const = 0;

private:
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
    float remainingDelay = -1;  // seconds until playback starts; negative afterwards
    float fadeInTime = 0;
    float playingTime = 0, playingDuration = 0;
    double startPlayingTime = 0;
    bool isPlaying = false, isPaused = false, isStopped = false;

    REFLECT(SoundObject, Engine::Component, parameters)
};

}  // namespace Modules::General
