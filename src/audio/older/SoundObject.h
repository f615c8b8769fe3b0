#pragma once
#include <set>

#include "audio/older/SoundFader.h"
#include "audio/older/SoundItem.h"
#include "engine/scene/SceneObject.h"

namespace Modules::General {

/// A playing sound: waits for its start time, fades in and out, can be paused by several independent sources,
/// and is reused by SoundsManager afterwards.
class SoundObject : public Engine::Component {
public:
    /// Called once, when it ends.
    Engine::Action Callback;
    bool IsMusic = false;

    const SoundParameters& Parameters() const { return parameters; }
    void SetParameters(const SoundParameters& value);
    void SetMasterVolume(float value);
    float TotalVolume() const { return parameters.volume * masterVolume * fader.Fade(); }
    /// Turns it into a new sound, whatever it was before.
    void SetSubItem(SoundSubItem* value);
    SoundSubItem* SubItem() const { return subItem; }
    const std::string& SoundID() const { return subItem->Item->Name; }
    /// Stops it after that many seconds; 0: when its clip ends.
    void SetPlayingDuration(float seconds) { playingDuration = seconds; }
    float PlayingTime() const { return playingTime; }
    double StartPlayingTime() const { return startPlayingTime; }

    virtual void Play(float delay, float fadeIn = 0);
    /// Continues once everyone who paused it has resumed it.
    void Pause(bool pause, const std::string& pauseSource, float fadeTime = 0);
    void Stop(float fadeOut = 0);
    void StopAtOnce();

    bool IsPlaying() const { return isPlaying && !isPaused; }
    bool IsPaused() const { return isPaused; }
    bool IsFinish() const { return !isPlaying; }

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override { StopAtOnce(); }

    virtual void ApplyParameters() = 0;
    virtual void ApplyPause() = 0;
    virtual void OnPlay() = 0;
    virtual void StopSound() = 0;
    /// Playback is delayed until this is true.
    virtual bool IsReady() const { return true; }
    /// True if playback has finished by itself.
    virtual bool HasEnded() const = 0;

private:
    enum class After { Nothing, Pause, Stop };  // what to do after a fade

    void Advance();
    void BeginSuccessor();

    SoundParameters parameters;
    SoundSubItem* subItem = nullptr;
    float masterVolume = 1;
    SoundFader fader;
    After afterFade = After::Nothing;
    std::set<std::string> pauseSources;
    float waiting = -1;  // seconds until it starts; negative afterwards
    float fadeInTime = 0;
    float playingTime = 0, playingDuration = 0;
    double startPlayingTime = 0;
    bool isPlaying = false, isPaused = false, isStopped = false, scheduledNextItem = false;

    REFLECT(SoundObject, Engine::Component, parameters)
};

}  // namespace Modules::General
