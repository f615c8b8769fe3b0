/*
 * Plays voices through OpenAL, either on the sound card or into memory. The OpenAL sources are
 * created once and reused: Start takes a free one and returns its number, Change updates it, and
 * Stop or Release lets it end. Neither frees the voice at once: a stopped one is freed by
 * BeginChanges after its fade, a released one by Start once it has finished. Changes belong
 * between BeginChanges and EndChanges, so that they are heard together. Clips are uploaded on
 * first use and their buffers kept for later voices.
 */
#include "engine/audio/AudioOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include <cstdlib>
#include <numbers>

#include "engine/base/Time.h"
#include "engine/resources/Resources.h"

namespace Engine {

namespace {

/// Configures OpenAL for low latency, unless the player has a configuration of their own, which it would override.
void SetConfiguration() {
    const char* home = std::getenv("HOME");
    for (const char* own : {".alsoftrc", ".config/alsoft.conf"})
        if (std::error_code ignored; home && std::filesystem::exists(std::filesystem::path(home) / own, ignored)) return;
    for (const std::filesystem::path& folder : Resources::Folders()) {
        const std::filesystem::path file = folder / "Sounds" / "Speakers.conf";
        // The last argument keeps an existing value, so the first folder with such a file wins,
        // and so does a variable set outside the game.
        if (std::filesystem::exists(file)) ::setenv("ALSOFT_CONF", file.c_str(), 0);
    }
}

}  // namespace

std::unique_ptr<AudioOutput> AudioOutput::Open(bool intoMemory) {
    SetConfiguration();
    ALCdevice* device = intoMemory ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    if (!device) return nullptr;
    // HRTF, which simulates directions for headphones, would change the settings.
    const ALCint playback[] = {ALC_FREQUENCY, AudioClip::OutputRate, ALC_HRTF_SOFT, ALC_FALSE, 0};
    // Without a sound card to dictate it, the format must be given. It has to match what Mix
    // expects: interleaved 16-bit stereo.
    const ALCint loopback[] = {ALC_FREQUENCY,
                               AudioClip::OutputRate,
                               ALC_FORMAT_CHANNELS_SOFT,
                               ALC_STEREO_SOFT,
                               ALC_FORMAT_TYPE_SOFT,
                               ALC_SHORT_SOFT,
                               ALC_HRTF_SOFT,
                               ALC_FALSE,
                               0};
    ALCcontext* context = alcCreateContext(device, intoMemory ? loopback : playback);
    if (!context || !alcMakeContextCurrent(context)) {
        if (context) alcDestroyContext(context);
        alcCloseDevice(device);
        return nullptr;
    }
    return std::unique_ptr<AudioOutput>(new AudioOutput(device, context, intoMemory));
}

AudioOutput::AudioOutput(ALCdevice* device, ALCcontext* context, bool intoMemory)
    : device(device), context(context), intoMemory(intoMemory), voices(2 * VoiceCount) {
    alDistanceModel(AL_NONE);  // the volume already includes the effect of distance
    // There are twice as many voices as may be heard at once, so new ones can start while stopped
    // ones fade out and released ones finish.
    for (Voice& voice : voices) alGenSources(1, &voice.source);
    if (std::string_view(alGetString(AL_VERSION)) >= "1.1 ALSOFT 1.22") positionalStereoGain = 0.5f;
}

AudioOutput::~AudioOutput() {
    // Sources go before buffers, since a buffer can't be deleted while a source uses it, and both
    // need the context.
    for (Voice& voice : voices) alDeleteSources(1, &voice.source);
    for (const auto& [clip, buffer] : buffers) alDeleteBuffers(1, &buffer);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

ALuint AudioOutput::BufferOf(const AudioClip& clip) {
    const auto found = buffers.find(clip.Life());
    if (found != buffers.end()) return found->second;
    // A buffer in use can't be deleted; try again next time.
    std::erase_if(buffers, [](const auto& each) {
        if (each.first.IsAlive()) return false;
        // Clears any earlier error, so that the check below is about this deletion only.
        alGetError();
        alDeleteBuffers(1, &each.second);
        return alGetError() == AL_NO_ERROR;
    });
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, clip.Channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, clip.Samples().data(),
                 static_cast<ALsizei>(clip.Samples().size() * 2), clip.Rate());
    return buffers[clip.Life()] = buffer;
}

// Sends only what has changed since the last call. A voice that starts needs all of it, since its
// source still has the values of the previous clip.
void AudioOutput::Apply(Voice& voice, const VoiceSettings& settings, bool all) {
    const VoiceSettings& old = voice.settings;
    const ALuint source = voice.source;
    if (all || settings.volume != old.volume || settings.isPositional != old.isPositional) {
        const float stereoGain = settings.isPositional ? positionalStereoGain : CenterGain;
        alSourcef(source, AL_GAIN, settings.volume * (voice.isStereo ? stereoGain : 1));
        alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, settings.isPositional ? AL_TRUE : AL_AUTO_SOFT);
    }
    // OpenAL rejects a pitch of 0 or less.
    if (all || settings.pitch != old.pitch) alSourcef(source, AL_PITCH, std::max(settings.pitch, 0.01f));
    if (all || settings.loop != old.loop) alSourcei(source, AL_LOOPING, settings.loop);
    // OpenAL looks along -z.
    if (all || settings.direction != old.direction)
        alSource3f(source, AL_POSITION, settings.direction.x, settings.direction.y, -settings.direction.z);
    if (all || settings.spread != old.spread) {
        // The direction has length 1, so the radius is chosen for a sphere at distance 1 that
        // fills the angle. 60 degrees give sin(30°) = 0.5. At 180 degrees both formulas give 1;
        // beyond, the listener is inside the sphere, and 270 degrees give 2. The limit avoids
        // dividing by zero at 360.
        constexpr float half = std::numbers::pi_v<float>;
        alSourcef(source, AL_SOURCE_RADIUS,
                  settings.spread <= half ? std::sin(settings.spread / 2) : half / std::max(2 * half - settings.spread, 0.01f));
    }
    voice.settings = settings;
}

int AudioOutput::Start(const AudioClip& clip, double time, const VoiceSettings& settings) {
    for (size_t i = 0; i < voices.size(); ++i) {
        Voice& voice = voices[i];
        if (voice.isTaken) {
            // Stays 0 for a voice that isn't released, which therefore counts as busy even if it
            // has played to its end: its owner still holds the number.
            ALint state = 0;
            if (voice.isReleased) alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
            if (state != AL_STOPPED) continue;
            Free(voice);
        }
        voice.isTaken = true;
        voice.isStereo = clip.Channels() == 2;
        alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(BufferOf(clip)));
        // The direction is already relative to the listener, so OpenAL must not apply a listener
        // position again.
        alSourcei(voice.source, AL_SOURCE_RELATIVE, AL_TRUE);
        Apply(voice, settings, true);
        if (time > 0) alSourcef(voice.source, AL_SEC_OFFSET, static_cast<float>(time));
        alSourcePlay(voice.source);
        // Numbers start at 1, since 0 means that there is no voice.
        return static_cast<int>(i) + 1;
    }
    return 0;
}

void AudioOutput::Change(int voice, const VoiceSettings& settings) { Apply(voices[static_cast<size_t>(voice - 1)], settings, false); }

void AudioOutput::Free(Voice& voice) {
    alSourceStop(voice.source);
    // Detaches the buffer, so that BufferOf can delete it once the clip is gone.
    alSourcei(voice.source, AL_BUFFER, 0);
    voice.isTaken = voice.isReleased = false;
    voice.fadeEnd = 0;
}

void AudioOutput::Stop(int number) {
    Voice& voice = voices[static_cast<size_t>(number - 1)];
    alSourcef(voice.source, AL_GAIN, 0);  // OpenAL fades to it with the next samples that it mixes
    // The voice stays taken until the fade is over, because ending it in the middle of a wave
    // would click.
    voice.fadeEnd = Time::RealSinceStart() + FadeTime;
}

void AudioOutput::Release(int voice) { voices[static_cast<size_t>(voice - 1)].isReleased = true; }

void AudioOutput::BeginChanges() {
    alcSuspendContext(context);
    for (Voice& voice : voices)
        if (voice.fadeEnd > 0 && Time::RealSinceStart() >= voice.fadeEnd) Free(voice);
}

void AudioOutput::EndChanges() { alcProcessContext(context); }

// Apply multiplies stereo clips without a position by CenterGain, which cancels out here: they
// play at exactly their own volume times this one.
void AudioOutput::SetVolume(float volume) { alListenerf(AL_GAIN, volume / CenterGain); }

void AudioOutput::SetSuspended(bool value) {
    // Pausing applies to a device that runs by itself. In memory, time only passes in Mix.
    if (std::exchange(suspended, value) == value || intoMemory) return;
    if (suspended) alcDevicePauseSOFT(device);
    else alcDeviceResumeSOFT(device);
}

bool AudioOutput::IsConnected() const {
    ALCint isConnected = 0;
    alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
    return isConnected != 0;
}

void AudioOutput::Mix(size_t frames, std::vector<int16_t>& samples) {
    const size_t before = samples.size();
    // Appends to the samples already there; a frame has one sample for each of the two channels.
    samples.resize(before + frames * 2);
    alcRenderSamplesSOFT(device, samples.data() + before, static_cast<ALCsizei>(frames));
}

}  // namespace Engine
