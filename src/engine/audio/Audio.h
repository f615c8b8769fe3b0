#pragma once
#include <memory>

#include "engine/audio/AudioSource.h"

namespace Engine {

/// Updates all sources each frame and mixes them for output.
class Audio {
public:
    /// Opens the sound card. Without one the game is silent, but sounds still take their usual time.
    static void OpenOutput();

    static float Volume();
    static void SetVolume(float volume);

    /// Records the mix from now on. Only on a driven clock, where nothing is mixed otherwise.
    static void BeginRecording();
    static std::unique_ptr<AudioClip> EndRecording();

    /// Sources that are playing or paused.
    static int LiveCount();

    // Called by the frame loop.
    static void Update();
    static void UpdateSuspended();

private:
    friend class AudioSource;
    static void Add(AudioSource& source);
    static void Remove(AudioSource& source);
    static void StopVoice(AudioSource& source);
    /// Like StopVoice, but the voice first plays the rest of the clip, instead of cutting off the last samples.
    static void ReleaseVoice(AudioSource& source);
    static void UpdateDoppler(AudioSource& source, double seconds);
    static void Reconnect();
};

}  // namespace Engine
