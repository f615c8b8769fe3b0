#pragma once
#include <memory>

#include "engine/audio/AudioSource.h"

namespace Engine {

/// Everything that is heard together: moves the sources on in each frame and passes them to the speakers.
class Audio {
public:
    /// Without a sound card the game goes on in silence, and every sound takes its time all the same.
    static void OpenSpeakers();

    static float Volume();
    static void SetVolume(float volume);

    /// On a driven clock sound is mixed only for those who ask: keeps what is heard in the frames from here on.
    static void BeginRecording();
    static std::unique_ptr<AudioClip> EndRecording();

    /// Those that play or are paused.
    static int LiveCount();

    // For the frame loop.
    static void Sweep();
    static void FollowHold();

private:
    friend class AudioSource;
    static void Add(AudioSource& source);
    static void Remove(AudioSource& source);
    static void Silence(AudioSource& source);
    /// The last moments may still be on their way to the speakers.
    static void LetRingOut(AudioSource& source);
    static void Follow(AudioSource& source, double seconds);
    static void PassOn(AudioSource& source, bool isHeard);
};

}  // namespace Engine
