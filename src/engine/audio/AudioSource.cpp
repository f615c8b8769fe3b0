/*
 * Keeps a source's playback state and clock, which run on whether or not a voice makes the source
 * audible. Play rewinds and starts, Advance moves the clock and wraps or ends it, and enabling and
 * disabling add and remove the source in Audio.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/Audio.h"

namespace Engine {

void AudioSource::Play() {
    Stop();
    if (!clip || !IsRunning() || clip->FrameCount() == 0) return;
    state = State::Playing;
    started = isFresh = true;
}

void AudioSource::Pause() {
    if (state == State::Playing) state = State::Paused;
}

void AudioSource::Resume() {
    if (state != State::Paused) return;
    state = State::Playing;
    isFresh = true;
}

void AudioSource::Stop() {
    Halt();
    started = false;
}

void AudioSource::Halt() {
    Audio::StopVoice(*this);
    state = State::Stopped;
    time = 0;
}

void AudioSource::Advance(double seconds) {
    if (state != State::Playing) return;
    if (!clip) return Halt();
    if (std::exchange(isFresh, false)) return;
    const double length = clip->Length();
    time += seconds * std::max(0.0f, pitch * doppler);
    if (time < length) return;
    if (loop) {
        // One long step can pass the end more than once: 2.5 s in a 1 s clip continues at 0.5.
        time = std::fmod(time, length);
        return;
    }
    Audio::ReleaseVoice(*this);
    state = State::Stopped;
    time = 0;
}

void AudioSource::OnEnable() {
    Audio::Add(*this);
    if (playOnEnable) Play();
}

void AudioSource::OnDisable() {
    Stop();
    Audio::Remove(*this);
}

}  // namespace Engine
