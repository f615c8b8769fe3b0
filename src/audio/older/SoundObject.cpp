/*
 * Runs one sound through its delay, playback, fades, pauses and end. SetSubItem must come before
 * Play, which only sets up the start; OnUpdate counts the delay down and then calls the subclass's
 * OnPlay. Whether a sound ends by itself, by its duration or by a stop, it goes through
 * DestroyAudioObject.
 */
#include "audio/older/SoundObject.h"

#include "audio/older/SoundsManager.h"
#include "engine/base/MainThread.h"
#include "engine/base/Time.h"

namespace Modules::General {

using namespace Engine;

void SoundObject::ApplySettings(const SoundParameters& value) {
    parameters = value;
    ApplyParameters();
}

void SoundObject::SetSubItem(SoundSubItem* value) {
    subItem = value;
    Callback = {};
    IsMusic = isStopped = isPaused = false;
    pauseSources.clear();
    playingDuration = postponement = 0;
}

void SoundObject::Play(float delay, float fadeIn) {
    if (!Owner().IsActiveInHierarchy()) return;
    remainingDelay = std::max(delay, 0.0f);
    fadeInTime = fadeIn;
    playingTime = 0;
    startPlayingTime = Time::RealSinceStart();
    isPlaying = true;
    afterFade = FadeAction::None;
}

// The set holds the names of those who want the pause. After "a" and "b" have paused, resuming "a"
// leaves "b" in the set and the sound stays paused. Resuming a name that isn't in the set does
// nothing.
void SoundObject::Pause(bool pause, const std::string& pauseSource, float fadeTime) {
    if (isStopped) return;
    if (pause) {
        pauseSources.insert(pauseSource);
        if (isPaused) return;
        fader.FadeOut(fadeTime);
        afterFade = FadeAction::Pause;
        // OnUpdate doesn't advance fades during the delay, so a pause must take effect here,
        // whatever its fade time.
        if (fadeTime <= 0 || remainingDelay >= 0) UpdateFade();
    } else if (pauseSources.erase(pauseSource) > 0 && pauseSources.empty()) {
        fader.FadeIn(fadeTime);
        afterFade = FadeAction::None;
        ApplyParameters();
        if (std::exchange(isPaused, false)) ApplyPause();
    }
}

void SoundObject::FadeIn(float fadeTime) {
    fader.FadeIn(fadeTime);
    ApplyParameters();
}

void SoundObject::FadeOut(float fadeTime) {
    fader.FadeOut(fadeTime);
    ApplyParameters();
}

void SoundObject::Stop(float fadeOut) {
    if (std::exchange(isStopped, true)) return;
    // A paused or delayed sound is silent and its fade wouldn't advance, so it ends without one.
    if (fadeOut <= 0 || isPaused || remainingDelay >= 0) return DestroyAudioObject();
    fader.FadeOut(fadeOut);
    afterFade = FadeAction::Stop;
}

void SoundObject::DestroyAudioObject() {
    isStopped = true;
    isPaused = false;
    pauseSources.clear();
    remainingDelay = -1;
    // The exchange makes a second call return here, so StopSound and the callback run once for
    // each play.
    if (!std::exchange(isPlaying, false)) return;
    StopSound();
    // Not now, since this may be part of starting another sound.
    if (Callback) MainThread::Post(TakeCallback(Callback));
}

void SoundObject::UpdateFade() {
    ApplyParameters();
    if (fader.IsFading() && remainingDelay < 0) return;
    switch (std::exchange(afterFade, FadeAction::None)) {
        case FadeAction::Pause:
            isPaused = true;
            return ApplyPause();
        case FadeAction::Stop:
            return DestroyAudioObject();
        case FadeAction::None:
            break;
    }
}

void SoundObject::OnUpdate() {
    if (!isPlaying || isPaused) return;
    // Even a delay of 0 passes through here once, so the caller can still use Postpone after Play.
    if (remainingDelay >= 0) {
        if (postponement > 0 && (postponement -= Time::Delta()) > 0) return;
        if (!IsReady()) return;
        remainingDelay -= Time::UnscaledDelta();
        if (remainingDelay > 0) return;
        remainingDelay = -1;
        // Drops what a pause or an earlier sound left in the fader, so that the fade starts from
        // silence. A fadeInTime of 0 gives full volume immediately.
        fader.Reset();
        fader.FadeIn(fadeInTime);
        ApplyParameters();
        return OnPlay();
    }
    if (HasEnded()) return DestroyAudioObject();
    playingTime += Time::UnscaledDelta();
    if (playingDuration > 0 && playingTime > playingDuration) return DestroyAudioObject();
    if (!fader.IsFading()) return;
    fader.Elapsed += Time::Delta();
    UpdateFade();
}

void SoundObject::OnLateUpdate() {
    if (isPlaying && !isPaused) SetMasterVolume(SoundsManager::Instance()->MasterVolumeOf(*subItem->Item));
    if (!isPlaying || isStopped || !pauseSources.empty()) return;
    const float overlap = subItem->Item->OverlapTime;
    if (overlap > 0 && playingTime > overlap) StartOverlappingCopy();
}

void SoundObject::StartOverlappingCopy() {
    Stop(subItem->FadeOut);  // first, since it would count towards the item's limit
    if (IsMusic) SoundsManager::PlayMusic(SoundID());
    else SoundsManager::Play(SoundID(), GetTransform().Position(), GetTransform().Parent());
}

}  // namespace Modules::General
