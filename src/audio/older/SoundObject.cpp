#include "audio/older/SoundObject.h"

#include "audio/older/SoundsManager.h"
#include "engine/base/Time.h"

namespace Modules::General {

using namespace Engine;

void SoundObject::SetParameters(const SoundParameters& value) {
    parameters = value;
    ApplyParameters();
}

void SoundObject::SetMasterVolume(float value) {
    if (masterVolume == value) return;
    masterVolume = value;
    ApplyParameters();
}

void SoundObject::SetSubItem(SoundSubItem* value) {
    subItem = value;
    Callback = {};
    IsMusic = isStopped = isPaused = scheduledNextItem = false;
    pauseSources.clear();
    playingDuration = 0;
}

void SoundObject::Play(float delay, float fadeIn) {
    if (!Owner().IsActiveInHierarchy()) return;
    waiting = std::max(delay, 0.0f);
    fadeInTime = fadeIn;
    playingTime = 0;
    startPlayingTime = Time::RealSinceStart();
    isPlaying = true;
    afterFade = After::Nothing;
}

void SoundObject::Pause(bool pause, const std::string& pauseSource, float fadeTime) {
    if (isStopped) return;
    if (pause) {
        pauseSources.insert(pauseSource);
        if (isPaused) return;
        fader.FadeOut(fadeTime);
        afterFade = After::Pause;
        if (fadeTime <= 0 || waiting >= 0) Advance();
    } else if (pauseSources.erase(pauseSource) > 0 && pauseSources.empty()) {
        fader.FadeIn(fadeTime);
        afterFade = After::Nothing;
        ApplyParameters();
        if (std::exchange(isPaused, false)) ApplyPause();
    }
}

void SoundObject::Stop(float fadeOut) {
    if (std::exchange(isStopped, true)) return;
    if (fadeOut <= 0 || isPaused || waiting >= 0) return StopAtOnce();
    fader.FadeOut(fadeOut);
    afterFade = After::Stop;
}

void SoundObject::StopAtOnce() {
    isStopped = true;
    isPaused = false;
    pauseSources.clear();
    waiting = -1;
    if (!std::exchange(isPlaying, false)) return;
    StopSound();
    TakeCallback(Callback).Call();
}

/// Performs the action scheduled for the end of a fade.
void SoundObject::Advance() {
    ApplyParameters();
    if (fader.IsFading() && waiting < 0) return;
    switch (std::exchange(afterFade, After::Nothing)) {
        case After::Pause:
            isPaused = true;
            return ApplyPause();
        case After::Stop:
            return StopAtOnce();
        case After::Nothing:
            break;
    }
}

void SoundObject::OnUpdate() {
    if (!isPlaying || isPaused) return;
    if (waiting >= 0) {
        if (!IsReady()) return;
        waiting -= Time::UnscaledDelta();
        if (waiting > 0) return;
        waiting = -1;
        fader = {};
        fader.FadeIn(fadeInTime);
        ApplyParameters();
        return OnPlay();
    }
    if (HasEnded()) return StopAtOnce();
    SetMasterVolume(SoundsManager::Instance()->MasterVolumeOf(*subItem->Item));
    playingTime += Time::UnscaledDelta();
    if (playingDuration > 0 && playingTime > playingDuration) return StopAtOnce();
    if (!fader.IsFading()) return;
    fader.Elapsed += Time::Delta();
    Advance();
}

void SoundObject::OnLateUpdate() {
    const float overlap = subItem ? subItem->Item->OverlapTime : 0;
    if (overlap > 0 && !isStopped && !scheduledNextItem && playingTime > overlap) BeginSuccessor();
}

void SoundObject::BeginSuccessor() {
    scheduledNextItem = true;
    if (IsMusic) SoundsManager::PlayMusic(SoundID());
    else SoundsManager::Play(SoundID(), GetTransform().Position(), GetTransform().Parent());
    Stop(subItem->FadeOut);
}

}  // namespace Modules::General
