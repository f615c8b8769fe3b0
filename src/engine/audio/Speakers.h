#pragma once
#include <AL/al.h>
#include <AL/alc.h>

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/base/Math.h"

namespace Engine {

/// The way out: a few voices that each play a clip, on the sound card or into memory.
class Speakers {
public:
    /// More than anybody tells apart.
    static constexpr int VoiceCount = 32;

    /// What a voice should sound like just now.
    struct Sound {
        float volume = 1;
        float pitch = 1;
        Vector3 direction{0, 0, 1};  // seen from the listener, of length 1
        float spread = 0;            // radians
        bool loop = false;
        bool isStanding = false;
    };

    /// None when there is no way out of that kind.
    static std::unique_ptr<Speakers> Open(bool intoMemory);
    ~Speakers();

    /// The number of a free voice, which begins at that time of the clip; 0 when there is none.
    int Start(const AudioClip& clip, double time, const Sound& sound);
    void Change(int voice, const Sound& sound);
    void Stop(int voice);
    /// The voice plays to its end, then it is free again.
    void Release(int voice);

    /// Changes between these two are heard together.
    void BeginChanges();
    void EndChanges();
    void SetVolume(float volume);
    void SetSuspended(bool suspended);

    /// Mixes that many moments more, left and right, at the usual rate. Only into memory.
    void Mix(size_t frames, std::vector<int16_t>& samples);

private:
    struct Voice {
        ALuint source = 0;
        Sound sound;
        bool isTaken = false;
        bool isReleased = false;
        float loudness = 1;
    };
    /// A clip with one channel is spread over both sides, and each gets so much of it.
    static constexpr float StereoLoudness = 0.5957f;

    Speakers(ALCdevice* device, ALCcontext* context, bool intoMemory);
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
