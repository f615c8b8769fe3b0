#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioGroup.h"
#include "engine/scene/Component.h"

namespace Engine {

/// How a sound grows softer with its distance: by half each time that doubles, or evenly down to nothing.
enum class AudioRolloffMode { Logarithmic, Linear };
REFLECT_ENUM(AudioRolloffMode, Logarithmic, Linear)

/// Plays one clip at a time. The fields may change while it plays.
///
/// Its time goes by the clock of the frames, whatever the time scale and whether or not there is a sound
/// card: a muted sound runs on in silence, a paused one stands. It ends with its activity.
class AudioSource final : public Component {
public:
    Ref<AudioClip> clip;
    Ref<AudioGroup> outputGroup;
    bool loop = false;
    bool mute = false;
    bool playOnEnable = false;
    int priority = 128;   // the lowest numbers are heard when too many play at once
    float volume = 1;     // 0 to 1
    float pitch = 1;      // speed; at 0 it stands
    float stereoPan = 0;  // from -1, left, to 1; clips with two channels stay where they are

    /// 0: the same wherever it is. 1: from its place in the world; the fields below count only as far.
    float spatialBlend = 0;
    float dopplerLevel = 1;
    int spread = 0;  // degrees that it fills
    AudioRolloffMode rolloffMode = AudioRolloffMode::Logarithmic;
    float minDistance = 1;  // full volume up to here
    float maxDistance = 500;

    /// From the beginning. Without a clip, or while the object is inactive, nothing happens.
    void Play();
    void Pause();
    /// Goes on after a pause; on a source that was not paused nothing happens.
    void Resume();
    void Stop();

    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }
    /// Play was called, and not Stop since then: still true when the clip has come to its end, however short.
    bool WasStarted() const { return started; }

    /// Seconds into the clip: 0 before the start and after the end.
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
    bool isFresh = false;  // began in this frame, so that its time begins with the next
    double time = 0;
    int voice = 0;  // at the speakers; 0 for none
    Vector3 lastPlace{0, 0, 0};
    float doppler = 1;

    REFLECT(AudioSource, Component, clip, outputGroup, loop, mute, playOnEnable, priority, volume, pitch, stereoPan, spatialBlend,
            dopplerLevel, spread, rolloffMode, minDistance, maxDistance)
};

}  // namespace Engine
