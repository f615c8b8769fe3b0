#pragma once
#include <AL/al.h>
#include <AL/alc.h>

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/base/Math.h"

namespace Engine {

/// A mixer with a fixed number of voices, each playing a clip. It outputs to the sound card or into memory.
class AudioOutput {
public:
    static constexpr int VoiceCount = 32;  // players can't tell more sounds apart

    struct VoiceSettings {
        float volume = 1;
        float pitch = 1;
        Vector3 direction{0, 0, 1};  // unit vector from the listener
        bool isPositional = false;   // otherwise stereo clips ignore the direction
        float spread = 0;            // radians
        bool loop = false;
    };

    /// Null if no such output is available.
    static std::unique_ptr<AudioOutput> Open(bool intoMemory);
    ~AudioOutput();

    /// Plays the clip from the given time in seconds. Returns the voice's number, or 0 if all are busy.
    int Start(const AudioClip& clip, double time, const VoiceSettings& settings);
    void Change(int voice, const VoiceSettings& settings);
    /// Fades out within a few milliseconds, since a sudden end would click.
    void Stop(int voice);
    /// Lets the voice play to its end, then frees it.
    void Release(int voice);

    /// Changes between these two take effect together.
    void BeginChanges();
    void EndChanges();
    void SetVolume(float volume);
    void SetSuspended(bool suspended);
    /// False once the sound server has ended or the sound card was removed; from then on nothing is heard.
    bool IsConnected() const;

    /// Appends that many frames of the mix, in stereo at OutputRate. Only for output into memory.
    void Mix(size_t frames, std::vector<int16_t>& samples);

private:
    struct Voice {
        ALuint source = 0;
        VoiceSettings settings;
        bool isTaken = false;
        bool isReleased = false;
        double fadeEnd = 0;  // when a stopped voice becomes free
        bool isStereo = false;
    };
    /// OpenAL's gain for each channel if a mono clip is panned to the centre. Stereo clips without a direction get the
    /// same gain, and SetVolume compensates for it.
    static constexpr float CenterGain = 0.5957f;
    static constexpr double FadeTime = 0.03;  // seconds; longer than the sound card's buffer

    AudioOutput(ALCdevice* device, ALCcontext* context, bool intoMemory);
    ALuint BufferOf(const AudioClip& clip);
    void Apply(Voice& voice, const VoiceSettings& settings, bool all);
    void Free(Voice& voice);

    ALCdevice* device;
    ALCcontext* context;
    bool intoMemory;
    bool suspended = false;
    /// Newer versions of OpenAL add up both channels instead of taking their average.
    float positionalStereoGain = 1;
    std::vector<Voice> voices;  // twice as many as can be started, since stopped ones still fade out
    std::unordered_map<LifeToken, ALuint> buffers;
};

}  // namespace Engine
