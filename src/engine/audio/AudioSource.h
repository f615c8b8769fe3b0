#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioGroup.h"
#include "engine/scene/Component.h"

namespace Engine {

/// How volume falls with distance: halved each time the distance doubles, or linearly to silence.
enum class AudioRolloffMode { Logarithmic, Linear };
REFLECT_ENUM(AudioRolloffMode, Logarithmic, Linear)

/// Plays one clip at a time; fields may be changed while it plays.
///
/// Playback takes real time, whatever the time scale, with or without a sound card. Muted sounds continue
/// silently. Deactivating the source stops it.
class AudioSource final : public Component {
public:
    Ref<AudioClip> clip;
    Ref<AudioGroup> outputGroup;
    bool loop = false;
    bool mute = false;
    bool playOnEnable = false;
    int priority = 128;   // if too many sounds play at once, the lowest numbers are heard; of equal ones, the loudest
    float volume = 1;     // 0 to 1
    float pitch = 1;      // playback speed; 0 halts it
    float stereoPan = 0;  // -1 (left) to 1; stereo clips ignore it

    /// 0: same volume everywhere; 1: positional. Scales the effect of the fields below.
    float spatialBlend = 0;
    float dopplerLevel = 1;
    int spread = 0;  // apparent width in degrees
    AudioRolloffMode rolloffMode = AudioRolloffMode::Logarithmic;
    float minDistance = 1;  // full volume within this distance
    float maxDistance = 500;

    /// Plays from the beginning. No-op without a clip or while the object is inactive.
    void Play();
    void Pause();
    /// Continues after a pause; otherwise a no-op.
    void Resume();
    void Stop();

    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }
    /// True from Play to Stop, even if the clip has already ended.
    bool WasStarted() const { return started; }

    /// Position in the clip in seconds; 0 before the start and after the end.
    float PlayTime() const { return static_cast<float>(time); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Audio;
    enum class State { Stopped, Playing, Paused };

    void Halt();
    void Advance(double seconds);

    State state = State::Stopped;
    bool started = false;
    bool isFresh = false;  // started or resumed this frame; time advances from the next
    double time = 0;
    int voice = 0;  // its number in the AudioOutput; 0 if it has none
    Vector3 lastPosition{0, 0, 0};
    float doppler = 1;

    REFLECT(AudioSource, Component, clip, outputGroup, loop, mute, playOnEnable, priority, volume, pitch, stereoPan, spatialBlend,
            dopplerLevel, spread, rolloffMode, minDistance, maxDistance)
};

}  // namespace Engine
