/*
 * Keeps the list of active sources and decides in each frame which of them are heard. Update first
 * advances the sources by real time, with or without an output, then turns their properties into
 * voice settings, ranks them if there are too many, and starts, changes or stops voices in one
 * batch. A source stores the number of its voice, where 0 means none; the numbers belong to the
 * current output and must be cleared when it is replaced. While recording, Update also mixes as
 * many samples as the clock has passed.
 */
#include "engine/audio/Audio.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioOutput.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

constexpr float SpeedOfSound = 343;

struct AudioState {
    std::vector<AudioSource*> sources;  // active ones, in the order they were enabled
    std::unique_ptr<AudioOutput> output;
    float volume = 1;
    double lastUpdate = 0;
    Vector3 lastListenerPosition{0, 0, 0};
    bool isMinimised = false;

    bool isRecording = false;
    double recordedTime = 0;
    std::vector<int16_t> recording;
};

// The state is never destroyed, so sources that are destroyed while the program exits can still
// remove themselves.
AudioState& State() {
    static auto* state = new AudioState();
    return *state;
}

// There are no frames while the window is minimised, so the output must be suspended here. When the window is
// restored, the same call skips the time that has passed; the next frame then resumes the output.
const Program::AtLoad atLoad([] {
    Program::MinimisedChanged().Add([](bool isMinimised) {
        // Must be true during the call in both cases, since UpdateSuspended only moves lastUpdate
        // forward while suspended.
        State().isMinimised = true;
        Audio::UpdateSuspended();
        State().isMinimised = isMinimised;
    });
});

const Statics::Reset reset{[] {
    AudioState& state = State();
    std::vector<AudioSource*> sources = std::move(state.sources);
    state = AudioState();
    state.sources = std::move(sources);  // they remove themselves when they are destroyed
}};

/// The gain at this distance.
float Rolloff(const AudioSource& source, float distance) {
    // The lower limit avoids a division by zero. With distances 1 to 5 and a source at 4,
    // logarithmic gives 1 / 4 = 0.25, and so does linear with (5 - 4) / (5 - 1). Beyond the
    // maximum, linear is silent, but logarithmic stays at min / max.
    const float min = std::max(source.minDistance, 1e-3f), max = std::max(source.maxDistance, min);
    const float within = std::clamp(distance, min, max);
    if (source.rolloffMode == AudioRolloffMode::Logarithmic) return min / within;
    return max > min ? (max - within) / (max - min) : 1;
}

// Multiplies the volumes up through the parents: 0.5 inside a group of 0.5 gives 0.25. One muted
// group silences everything below it, and a source without a group gets 1.
float GroupVolume(const AudioGroup* group) {
    float volume = 1;
    // The depth is limited in case groups contain each other.
    for (int depth = 0; group && depth < 16; group = group->parent, ++depth) volume *= group->mute ? 0 : std::max(0.0f, group->volume);
    return volume;
}

Vector3 ListenerPosition() {
    const AudioListener* listener = AudioListener::Current();
    return listener ? listener->GetTransform().Position() : Vector3(0);
}

AudioOutput::VoiceSettings SettingsOf(const AudioSource& source, float doppler) {
    AudioOutput::VoiceSettings voice;
    voice.volume = source.mute ? 0 : std::clamp(source.volume, 0.0f, 1.0f) * GroupVolume(source.outputGroup);
    voice.pitch = source.pitch * doppler;
    voice.loop = source.loop;
    const float pan = std::clamp(source.stereoPan, -1.0f, 1.0f);
    // A point on the unit circle in front of the listener, so panning changes the direction but
    // not the distance: 0.6 gives (0.6, 0, 0.8).
    voice.direction = {pan, 0, std::sqrt(1 - pan * pan)};
    const float blend = std::clamp(source.spatialBlend, 0.0f, 1.0f);
    if (blend == 0) return voice;
    voice.isPositional = true;

    const Vector3 offset = source.GetTransform().Position() - ListenerPosition();
    const float distance = glm::length(offset);
    // Blends between the full volume and the one at this distance: a rolloff of 0.2 with a blend
    // of 0.5 gives 1 + 0.5 * (0.2 - 1) = 0.6.
    voice.volume *= 1 + blend * (Rolloff(source, distance) - 1);
    voice.spread = blend * glm::radians(static_cast<float>(std::clamp(source.spread, 0, 360)));
    // A source at the listener's own position has no direction, so it keeps the panned one.
    if (distance > 1e-4f) {
        const AudioListener* listener = AudioListener::Current();
        const Vector3 direction = (listener ? listener->GetTransform().InverseTransformDirection(offset) : offset) / distance;
        const Vector3 mixed = voice.direction * (1 - blend) + direction * blend;
        // Opposite directions can cancel out, such as one straight ahead and one straight behind
        // at a blend of 0.5. Normalizing that would divide by zero.
        if (glm::length(mixed) > 1e-4f) voice.direction = glm::normalize(mixed);
    }
    return voice;
}

}  // namespace

void Audio::OpenOutput() {
    State().output = AudioOutput::Open(false);
    if (!State().output) return Log::Warning("There is no sound card: the game runs without sound");
    State().output->SetVolume(State().volume);
    Program::Quitting().Add([] { State().output.reset(); });
}

/// The connection is lost if the sound server is restarted. Tries every second until the new one is ready.
void Audio::Reconnect() {
    AudioState& state = State();
    for (AudioSource* source : state.sources) source->voice = 0;  // belongs to the previous output
    // The old output must be gone before the new one opens, because its destructor leaves OpenAL
    // without a current context. Sources whose voice is 0 get a new one in the next Update, at the
    // time they have reached.
    state.output.reset();
    state.output = AudioOutput::Open(false);
    if (state.output) state.output->SetVolume(state.volume);
    else MainThread::PostLater(1, &Reconnect);
}

float Audio::Volume() { return State().volume; }

void Audio::SetVolume(float volume) {
    State().volume = std::clamp(volume, 0.0f, 1.0f);
    if (State().output) State().output->SetVolume(State().volume);
}

void Audio::BeginRecording() {
    AudioState& state = State();
    if (!Time::IsDriven()) throw InvalidOperationError("Sound is recorded on a driven clock only");
    state.output = AudioOutput::Open(true);
    if (!state.output) throw NotSupportedError("Sound cannot be mixed into memory here");
    state.output->SetVolume(state.volume);
    state.isRecording = true;
    state.recordedTime = 0;
    state.recording.clear();
    for (AudioSource* source : state.sources) source->voice = 0;  // belongs to the previous output
}

std::unique_ptr<AudioClip> Audio::EndRecording() {
    AudioState& state = State();
    if (!std::exchange(state.isRecording, false)) throw InvalidOperationError("Nothing is being recorded");
    // Afterwards there is no output: the sources go on without sound, and their voice numbers
    // would be meaningless.
    state.output.reset();
    for (AudioSource* source : state.sources) source->voice = 0;
    return std::make_unique<AudioClip>(std::exchange(state.recording, {}), 2);
}

int Audio::LiveCount() {
    return static_cast<int>(std::count_if(State().sources.begin(), State().sources.end(),
                                          [](const AudioSource* source) { return source->IsPlaying() || source->IsPaused(); }));
}

void Audio::Add(AudioSource& source) { State().sources.push_back(&source); }

void Audio::Remove(AudioSource& source) { std::erase(State().sources, &source); }

void Audio::StopVoice(AudioSource& source) {
    // Clears the number first, so a second call does nothing, even if there is no output to stop
    // the voice.
    const int voice = std::exchange(source.voice, 0);
    if (voice && State().output) State().output->Stop(voice);
}

void Audio::ReleaseVoice(AudioSource& source) {
    const int voice = std::exchange(source.voice, 0);
    if (voice && State().output) State().output->Release(voice);
}

void Audio::UpdateSuspended() {
    AudioState& state = State();
    const bool isSuspended = FrameLoop::IsSuspended() || state.isMinimised;
    // Time spent suspended must not count as playing time, or the sources would jump ahead in the
    // first frame afterwards.
    if (isSuspended) state.lastUpdate = Time::RealSinceStart();
    if (state.output) state.output->SetSuspended(isSuspended);
}

/// Doppler effect: approaching sounds have a higher pitch.
void Audio::UpdateDoppler(AudioSource& source, double seconds) {
    const Vector3 position = source.GetTransform().Position(), listener = ListenerPosition();
    const Vector3 offset = position - listener;
    const float distance = glm::length(offset), passed = static_cast<float>(seconds);
    source.doppler = 1;
    // A fresh source has no previous position to measure a speed from.
    if (!source.isFresh && source.spatialBlend > 0 && source.dopplerLevel > 0 && distance > 1e-3f && passed > 0) {
        const Vector3 toSource = offset / distance;
        const float sourceSpeed = glm::dot(position - source.lastPosition, toSource) / passed;             // away from the listener
        const float listenerSpeed = glm::dot(listener - State().lastListenerPosition, toSource) / passed;  // towards the source
        // A source approaching at 34.3 has a speed of -34.3, which gives 343 / 308.7, about 1.11.
        // The lower limit keeps the divisor positive if the source is as fast as sound.
        const float shift = (SpeedOfSound + listenerSpeed) / std::max(SpeedOfSound + sourceSpeed, 1.0f);
        // Beyond an octave, source or listener were rather set to another position.
        if (shift >= 0.5f && shift <= 2)
            source.doppler = std::clamp(1 + (shift - 1) * source.dopplerLevel * source.spatialBlend, 0.5f, 2.0f);
    }
    // Stored even if there was no shift, so that the next frame measures the movement of one frame
    // only.
    source.lastPosition = position;
}

void Audio::Update() {
    AudioState& state = State();
    if (state.isMinimised) return;
    const double now = Time::RealSinceStart(), seconds = now - std::exchange(state.lastUpdate, now);
    for (AudioSource* source : state.sources) {
        if (source->state == AudioSource::State::Stopped) continue;
        UpdateDoppler(*source, seconds);
        source->Advance(seconds);
    }
    // Only after the loop, since UpdateDoppler compares with the position of the previous frame.
    state.lastListenerPosition = ListenerPosition();
    if (state.output && !state.output->IsConnected()) Reconnect();
    if (!state.output) return;

    struct LiveSource {
        AudioSource* source;
        AudioOutput::VoiceSettings settings;

        // Smaller is more important: audible sources come before silent ones, then those with a
        // lower priority number, then louder ones.
        auto Rank() const { return std::tuple(settings.volume <= 0, source->priority, -settings.volume); }
    };
    static auto* live = new std::vector<LiveSource>();  // reused, since steady frames must not allocate
    live->clear();
    for (AudioSource* source : state.sources) {
        if (source->state == AudioSource::State::Stopped) continue;
        const AudioOutput::VoiceSettings settings = SettingsOf(*source, source->doppler);
        // A paused source gives up its voice. When it continues, it starts a new one at its stored
        // time.
        if (source->IsPaused() || settings.pitch <= 0) StopVoice(*source);
        else live->push_back({source, settings});
    }
    // If there are too many, the least important ones continue without a voice until one is free.
    constexpr size_t most = AudioOutput::VoiceCount;
    // A stable sort keeps equal sources in the order they were enabled, so they don't take voices
    // from each other in every frame.
    if (live->size() > most)
        std::stable_sort(live->begin(), live->end(), [](const LiveSource& a, const LiveSource& b) { return a.Rank() < b.Rank(); });
    state.output->BeginChanges();
    for (size_t i = live->size(); i-- > most;) StopVoice(*(*live)[i].source);
    for (size_t i = 0; i < std::min(live->size(), most); ++i) {
        const auto& [source, settings] = (*live)[i];
        // Start returns 0 if no voice is free, so the source tries again in the next frame. Change
        // doesn't touch the position in the clip, which runs on in the output.
        if (source->voice == 0) source->voice = state.output->Start(*source->clip, source->time, settings);
        else state.output->Change(source->voice, settings);
    }
    state.output->EndChanges();

    if (!state.isRecording) return;
    state.recordedTime += seconds;
    // Rounds the total, not the frame, so errors don't add up: at 144 frames per second, the
    // totals 333, 667 and 1000 mean mixing 333, 334 and 333.
    const auto wantedFrames = static_cast<size_t>(state.recordedTime * AudioClip::OutputRate + 0.5);
    const size_t frames = state.recording.size() / 2;
    if (wantedFrames > frames) state.output->Mix(wantedFrames - frames, state.recording);
}

}  // namespace Engine
