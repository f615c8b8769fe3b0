#pragma once
#include <AL/al.h>
#include <AL/alc.h>

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/base/Math.h"

namespace Engine {

/// The audio output: a fixed number of voices, each playing a clip, on the sound card or into memory.
class AudioOutput {
public:
    /// More than anybody can tell apart.
    static constexpr int VoiceCount = 32;

    /// What a voice should sound like right now.
    struct Sound {
        float volume = 1;
        float pitch = 1;
        Vector3 direction{0, 0, 1};  // unit vector from the listener
        float spread = 0;            // radians
        bool loop = false;
        bool isPaused = false;
    };

    /// Null if no such output is available.
    static std::unique_ptr<AudioOutput> Open(bool intoMemory);
    ~AudioOutput();

    /// Starts a free voice at that time of the clip and returns its number; 0 if all are busy.
    int Start(const AudioClip& clip, double time, const Sound& sound);
    void Change(int voice, const Sound& sound);
    void Stop(int voice);
    /// Lets the voice play to its end, then frees it.
    void Release(int voice);

    /// Changes between these two take effect together.
    void BeginChanges();
    void EndChanges();
    void SetVolume(float volume);
    void SetSuspended(bool suspended);

    /// Mixes that many more frames (stereo, OutputRate). Only for output into memory.
    void Mix(size_t frames, std::vector<int16_t>& samples);

private:
    struct Voice {
        ALuint source = 0;
        Sound sound;
        bool isTaken = false;
        bool isReleased = false;
        float loudness = 1;
    };
    /// Gain for each side when a mono clip is spread over both.
    static constexpr float StereoLoudness = 0.5957f;

    AudioOutput(ALCdevice* device, ALCcontext* context, bool intoMemory);
    ALuint BufferOf(const AudioClip& clip);
    void Apply(Voice& voice, const Sound& sound, bool all);
    void Free(Voice& voice);

    ALCdevice* device;
    ALCcontext* context;
    bool intoMemory;
    bool suspended = false;
    std::vector<Voice> voices;
    std::unordered_map<LifeToken, ALuint> buffers;
};

}  // namespace Engine
