/*
 * Renders a recipe into 16-bit samples. Render fixes the length first, then plays each layer into
 * a track of its own: PlayLayer works out the hits and partials, Score supplies the notes if there
 * are any, and Note adds each tone or noise to the track. The tracks are mixed into one or two
 * channels by pan, which go through the recipe's filters and reverb, and Finish sets the level.
 * Random values come from seeds derived from the recipe's path, so the same recipe gives the same
 * sound each time. A loop keeps its exact length throughout.
 */
#include "engine/audio/Synthesizer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace Engine {

namespace {

constexpr double Rate = AudioClip::OutputRate;
constexpr double MaxLength = 900;   // seconds; longer sounds must be a mistake, like milliseconds given as seconds
constexpr float Silence = 1e-4f;    // -80 dB: notes end there
constexpr float Inaudible = 3e-4f;  // -70 dBFS
constexpr float Ceiling = 0.89f;    // -1 dBFS

float FromDecibels(float level) { return std::pow(10.0f, level / 20); }

/// A buffer of samples. In a loop, notes that don't fit continue at the beginning.
struct Track {
    std::vector<float> samples;
    bool isLoop = false;

    float Peak() const {
        float peak = 0;
        for (const float sample : samples) peak = std::max(peak, std::abs(sample));
        return peak;
    }

    /// For stateful effects like filters. A loop is processed twice, so that its beginning continues from
    /// its end.
    template <class F>
    void Process(F step) {
        if (isLoop)
            for (const float sample : samples) step(sample);
        for (float& sample : samples) sample = step(sample);
    }
};

/// A state-variable filter, whose frequency can be changed while it runs.
struct Filter {
    // `g` and `k` hold the tuning, `first` and `second` the state of the two integrators, `band`
    // and `low` the latest outputs. Retuning leaves the state alone, so a sliding band doesn't
    // click.
    float g = 0, k = 1, first = 0, second = 0, band = 0, low = 0;

    void Tune(double frequency, float damping) {
        g = static_cast<float>(std::tan(std::numbers::pi * std::clamp(frequency, 10.0, 0.45 * Rate) / Rate));
        k = damping;
    }
    // Solves both integrators for the new sample at once, instead of feeding back the output of
    // the previous one, which keeps the filter stable at high frequencies too. `low` equals the
    // old `second` plus `g * band`.
    void Next(float sample) {
        const float a = 1 / (1 + g * (g + k)), rest = sample - second;
        band = a * first + g * a * rest;
        low = second + g * a * first + g * g * a * rest;
        first = 2 * band - first;
        second = 2 * low - second;
    }
    float LowPass(float sample) { return Next(sample), low; }
    float HighPass(float sample) { return Next(sample), sample - k * band - low; }
    float BandPass(float sample) { return Next(sample), k * band; }
};

/// Smooths the jump of a waveform at phase 0, to avoid aliasing.
double PolyBlep(double phase, double step) {
    // The correction is -1 at phase 0 and fades to 0 one step later; just before the wrap it
    // approaches 1. Taken from a saw, which falls from 1 to -1 there, it brings both sides to 0.
    // `step` must stay below 0.5, or the two ranges overlap.
    if (phase < step) return phase /= step, phase + phase - phase * phase - 1;
    if (phase > 1 - step) return phase = (phase - 1) / step, phase * phase + phase + phase + 1;
    return 0;
}

float Oscillate(Wave wave, double phase, double step) {
    switch (wave) {
        case Wave::Triangle:
            // Starts at 0 and rises like the sine: phase 0.25 gives 1 and 0.75 gives -1. It has no
            // jumps to smooth.
            return static_cast<float>(1 - 4 * std::abs(std::round(phase - 0.25) - (phase - 0.25)));
        case Wave::Saw:
            return static_cast<float>(2 * phase - 1 - PolyBlep(phase, step));
        case Wave::Square: {
            const double half = phase < 0.5 ? phase + 0.5 : phase - 0.5;
            return static_cast<float>((phase < 0.5 ? 1 : -1) + PolyBlep(phase, step) - PolyBlep(half, step));
        }
        default:
            return std::sin(static_cast<float>(2 * std::numbers::pi * phase));
    }
}

/// A single note of a layer, to be mixed into its track.
struct Note {
    const SoundLayer& layer;
    Track& track;
    size_t start;
    float volume;
    double pitch, slideTo;  // Hz

    /// Applies the envelope: calls back with each sample, its index and its gain, until the note has faded out.
    template <class F>
    void ForEachSample(float decay, F&& add) const {
        const size_t size = track.samples.size();
        // A steady sound in a loop gets no attack, which would be heard as a dip each time around.
        const bool isEndless = decay == 0, fillsLoop = isEndless && track.isLoop;
        const double attack = fillsLoop ? 0 : std::max(layer.attack, 0.3f) * Rate / 1000, hold = attack + layer.hold * Rate / 1000;
        // Falls by a factor of e^-3, about -26 dB, within the decay time. Silence is reached after
        // about 3.07 decay times, on which LengthOf relies.
        const auto decayPerSample = static_cast<float>(std::exp(-3 / (std::max(decay, 1.0f) * Rate / 1000)));
        // A fading note in a loop may run past the end and wrap around, but for one turn at most.
        // Others stop at the end of the track, and one that starts beyond it gets no samples.
        const size_t count = fillsLoop || !track.isLoop ? size - std::min(start, size) : size;
        float gain = volume;
        for (size_t i = 0; i < count; ++i) {
            if (!isEndless && static_cast<double>(i) > hold) {
                gain *= decayPerSample;
                if (gain < Silence * volume) return;
            }
            const float rise = static_cast<double>(i) < attack ? static_cast<float>(static_cast<double>(i) / attack) : 1;
            add(track.samples[(start + i) % size], i, gain * rise);
        }
    }

    double PitchAt(size_t sample, float decay) const {
        if (slideTo <= 0) return pitch;
        const double length = layer.slide > 0 ? layer.slide : decay > 0 ? decay : static_cast<double>(track.samples.size()) / Rate * 1000;
        // Closes in on slideTo on a scale of octaves, with 5 % of the interval left after
        // `length`: from 880 to 440 Hz it has then reached about 455.
        return slideTo * std::pow(pitch / slideTo, std::exp(-3 * static_cast<double>(sample) / (length * Rate / 1000)));
    }

    void PlayTone(const Partial& partial) const {
        const float decay = partial.decay > 0 ? partial.decay : layer.decay;
        const bool isSteady = slideTo <= 0;
        double step = pitch * static_cast<double>(partial.ratio) / Rate;
        if (decay == 0 && track.isLoop) {  // fit a whole number of periods into the loop
            const auto size = static_cast<double>(track.samples.size());
            // A loop of 1000 samples at 0.0123 periods per sample would end after 12.3 periods and
            // click; it gets 12, so the step becomes 0.012. At least one period is kept.
            step = std::max(1.0, std::round(step * size)) / size;
        }
        if (step > 0.45) return;  // inaudible
        double phase = 0;
        ForEachSample(decay, [&](float& sample, size_t i, float gain) {
            sample += gain * partial.volume * Oscillate(layer.wave, phase, step);
            if (!isSteady) step = std::min(0.45, PitchAt(i, decay) * static_cast<double>(partial.ratio) / Rate);
            phase += step;
            phase -= std::floor(phase);
        });
    }

    void PlayNoise(uint64_t seed) const {
        RandomSource random(seed);
        Filter filter;
        float bandGain = 1;  // makes the band as loud as unfiltered noise
        const bool hasBand = pitch > 0;
        const auto tune = [&](double frequency) {
            // The damping for a band of that many octaves: one octave gives 2^0.5 - 2^-0.5, about
            // 0.71.
            filter.Tune(frequency, 2 * std::sinh(std::numbers::ln2_v<float> / 2 * layer.bandwidth));
            // The filter lets through about pi * frequency * k / Rate of the noise's power; the
            // square root of the inverse makes up for it.
            bandGain = std::sqrt(static_cast<float>(Rate / (std::numbers::pi * frequency)) / filter.k);
        };
        if (hasBand) tune(pitch);
        const auto next = [&] { return bandGain * static_cast<float>(random.NextDouble() * 2 - 1); };
        if (layer.decay == 0 && track.isLoop) {
            // The filter has to run over the loop twice to join its ends, so the noise is made
            // first and kept in a track of its own. It fills the whole loop, without envelope or
            // start time.
            Track noise{std::vector<float>(track.samples.size()), true};
            for (float& sample : noise.samples) sample = next();
            if (hasBand) noise.Process([&](float sample) { return filter.BandPass(sample); });
            for (size_t i = 0; i < noise.samples.size(); ++i) track.samples[i] += volume * noise.samples[i];
            return;
        }
        ForEachSample(layer.decay, [&](float& sample, size_t i, float gain) {
            if (hasBand && slideTo > 0 && i % 16 == 0) tune(PitchAt(i, layer.decay));
            sample += gain * (hasBand ? filter.BandPass(next()) : next());
        });
    }
};

void Apply(const SoundFilters& filters, Track& track) {
    const auto size = static_cast<double>(track.samples.size());
    for (const Tremolo& tremolo : filters.tremolo) {
        double turns = tremolo.rate * size / Rate;
        // 5.3 turns become 5, so that the volume matches where the loop closes; below half a turn
        // the tremolo vanishes.
        if (track.isLoop) turns = std::round(turns);
        for (size_t i = 0; i < track.samples.size(); ++i)
            track.samples[i] *=
                1 -
                tremolo.depth * (0.5f - 0.5f * std::cos(static_cast<float>(2 * std::numbers::pi * turns * static_cast<double>(i) / size)));
    }
    // The signal is scaled to its peak first, so that drive works alike for soft and loud tracks
    // and the peak stays as it was. Quieter parts come up: at drive 4, half the peak becomes about
    // 0.96 of it.
    if (const float peak = track.Peak(); filters.drive > 0 && peak > 0) {
        const float scale = peak / std::tanh(filters.drive);
        for (float& sample : track.samples) sample = std::tanh(filters.drive * sample / peak) * scale;
    }
    Filter filter;
    if (filters.highPass > 0) {
        filter.Tune(filters.highPass, std::numbers::sqrt2_v<float>);
        track.Process([&](float sample) { return filter.HighPass(sample); });
    }
    filter = Filter();
    if (filters.lowPass > 0) {
        filter.Tune(filters.lowPass, std::numbers::sqrt2_v<float>);
        track.Process([&](float sample) { return filter.LowPass(sample); });
    }
}

/// Four damped feedback delays, made denser by two all-pass filters. The bass stays dry, or it would boom.
void AddReverb(float amount, int channel, Track& track) {
    struct Delay {
        std::vector<float> samples;
        size_t position = 0;
        float damped = 0;  // state of the low-pass in the feedback
        explicit Delay(size_t length) : samples(length) {}
        float& Current() { return samples[position]; }
        void Step() { position = (position + 1) % samples.size(); }
    };
    const auto spread = static_cast<size_t>(channel * 37);  // different lengths for left and right sound wider
    std::vector<Delay> echoes, allPasses;
    for (const size_t length : {1687u, 1931u, 2053u, 2251u}) echoes.emplace_back(length + spread);
    for (const size_t length : {347u, 113u}) allPasses.emplace_back(length + spread / 2);
    float bass = 0;
    track.Process([&](float sample) {
        bass += 0.04f * (sample - bass);
        float wet = 0;
        for (Delay& echo : echoes) {
            const float delayed = echo.Current();
            wet += delayed;
            // The treble fades faster than the rest with each round, and the factor 0.78 stays
            // below 1, so the echoes die away.
            echo.damped += 0.55f * (delayed - echo.damped);
            echo.Current() = sample - bass + 0.78f * echo.damped;
            echo.Step();
        }
        for (Delay& allPass : allPasses) {
            const float delayed = allPass.Current(), input = wet + 0.5f * delayed;
            allPass.Current() = input;
            wet = delayed - 0.5f * input;
            allPass.Step();
        }
        return sample + 0.25f * amount * wet;
    });
}

/// The notes of a recipe with a tempo.
class Score {
public:
    explicit Score(const SoundRecipe& recipe) : recipe(recipe) {
        for (const char section : recipe.form) {
            const std::string* chords = recipe.chords.Find(std::string(1, section));
            if (!chords) throw FormatError(fmt::format("The section {} has no chords", section));
            sections.push_back(Split(*chords, ' '));
            bars += sections.back().size();
        }
    }

    // A quarter note lasts 60 / tempo seconds. At a tempo of 120 an eighth takes 0.25 s and a bar
    // of eight 2 s.
    double EighthSeconds() const { return 30.0 / static_cast<double>(recipe.tempo); }
    double Length() const { return static_cast<double>(bars) * 8 * EighthSeconds(); }

    /// Calls back with time, volume and pitch of each note; pitch 0 is the layer's own.
    template <class F>
    void ForEachNote(const SoundLayer& layer, F&& play) const {
        const std::string& form = layer.form.empty() ? recipe.form : layer.form;
        size_t bar = 0;
        // The bars are counted in the loop header, so a section in which the layer pauses still
        // takes its time.
        for (size_t i = 0; i < sections.size(); bar += sections[i++].size()) {
            const char name = i < form.size() ? form[i] : '-';
            const std::string* part = layer.notes.Find(std::string(1, name));
            if (!part) part = layer.notes.Find("*");
            if (name == '-' || !part) continue;
            const std::vector<std::string> steps = Steps(*part);
            // With whole bars only, a repeated part stays aligned with the chords: 8 steps in a
            // section of four chords are played four times, each on its own chord.
            if (steps.empty() || steps.size() % 8 != 0)
                throw FormatError(fmt::format("{} steps don't fill whole bars: {}", steps.size(), *part));
            for (size_t step = 0; step < sections[i].size() * 8; ++step) {
                const size_t inBar = step % 8;
                // With a swing of 0.2 the second eighth starts at 1.2 instead of 1.
                const double delay = inBar % 2 == 1 ? static_cast<double>(recipe.swing) : 0;
                const double time = (static_cast<double>(bar * 8 + step) + delay) * EighthSeconds();
                for (const char note : steps[step % steps.size()]) {
                    if (note == '.') continue;
                    // Identical beats would sound mechanical.
                    const float accent = inBar == 0 ? 1 : inBar % 2 == 0 ? 0.88f : 0.76f;
                    // A pitch of 0 survives the octave factor, so PlayLayer still recognises the
                    // layer's own pitch.
                    play(time, note == 'x' ? 0.5f : accent, PitchOf(note, sections[i][step / 8]) * std::exp2(layer.octave));
                }
            }
        }
    }

private:
    // One string per step, holding its notes: c.(eg) gives "c", "." and "eg".
    static std::vector<std::string> Steps(const std::string& part) {
        std::vector<std::string> steps;
        bool isInBrackets = false;
        for (const char each : part) {
            if (each == '(') steps.emplace_back(), isInBrackets = true;
            else if (each == ')') isInBrackets = false;
            else if (each != ' ' && isInBrackets) steps.back() += each;
            else if (each != ' ') steps.emplace_back(1, each);
        }
        return steps;
    }

    /// Semitones above C.
    int Semitone(char letter) const {
        constexpr int semitones[] = {9, 11, 0, 2, 4, 5, 7};  // A to G
        const char upper = static_cast<char>(letter & ~32);
        if (upper < 'A' || upper > 'G') throw FormatError(fmt::format("There is no note {}", letter));
        return semitones[upper - 'A'] + (recipe.sharps.find(upper) != std::string::npos ? 1 : 0);
    }

    double PitchOf(char note, const std::string& chord) const {
        if (note == 'x' || note == 'X') return 0;
        int semitone = 0;
        if (note >= '1' && note <= '8') {
            // A chord is one letter, or a letter with m. Empty text fails here too, so its first
            // character can be read below.
            if (chord.size() != (chord.ends_with('m') ? 2 : 1)) throw FormatError("There is no chord \"" + chord + "\"");
            const int third = chord.ends_with('m') ? 3 : 4;
            // For G major, 1, 3 and 5 give the semitones 7, 11 and 14, of which the last wraps to
            // 2, the D below the G.
            const int interval = note == '3' ? third : note == '5' ? 7 : 0;
            // Keeps chords within one octave, for small steps between them.
            semitone = (Semitone(chord.at(0)) + interval) % 12 + (note == '8' ? 12 : 0);
        } else {
            semitone = Semitone(note) + (note < 'a' ? 12 : 0);
        }
        // Semitone 9 is the a at 440 Hz, so c is about 261.6 Hz.
        return 440 * std::exp2((semitone - 9) / 12.0);
    }

    const SoundRecipe& recipe;
    std::vector<std::vector<std::string>> sections;  // the chords of each section
    size_t bars = 0;
};

/// The time in seconds until everything has faded out.
double LengthOf(const SoundRecipe& recipe) {
    double length = 0;
    for (const SoundLayer& layer : recipe.layers) {
        float last = 0, decay = layer.decay;
        for (const Hit& hit : layer.hits) last = std::max(last, hit.time);
        if (layer.scatter.count > 0) last += layer.scatter.length;
        for (const Partial& partial : layer.partials) decay = std::max(decay, partial.decay);
        if (decay == 0) throw FormatError("A sound that doesn't fade needs a length");
        // With hits at 0 and 70 ms, an attack of 2 and a decay of 180, this is 70 + 2 + 558 = 630
        // ms.
        length = std::max(length, static_cast<double>(last + layer.attack + layer.hold + 3.1f * decay) / 1000);
    }
    return length + (recipe.reverb > 0 ? 0.8 : 0);
}

// With scatter, the first hit is only a template: its time, volume and pitch are the base for the
// random hits that replace the list.
std::vector<Hit> HitsOf(const SoundLayer& layer, RandomSource& random) {
    std::vector<Hit> hits = layer.hits;
    if (hits.empty()) hits.emplace_back();
    if (layer.scatter.count == 0) return hits;
    const Hit first = hits.front();
    hits.clear();
    for (int i = 0; i < layer.scatter.count; ++i) {
        // The power draws the times towards the start: on average half of the hits fall in the
        // first 35 % of the length, about 106 of 300 ms.
        const auto late = static_cast<float>(std::pow(random.NextDouble(), 1.5)), loud = static_cast<float>(random.NextDouble());
        hits.push_back({first.time + late * layer.scatter.length, first.volume * std::pow(0.3f, late) * (0.6f + 0.4f * loud),
                        first.pitch * std::exp2(layer.scatter.octaves * static_cast<float>(random.NextDouble() * 2 - 1))});
    }
    return hits;
}

std::vector<Partial> PartialsOf(const SoundLayer& layer, RandomSource& random) {
    std::vector<Partial> partials = layer.partials;
    if (partials.empty()) partials.emplace_back();
    const auto change = [&] { return 1 + layer.variation * static_cast<float>(random.NextDouble() * 2 - 1); };
    float before = 0, bend = 1;
    for (Partial& partial : partials) {
        // With ratios 2 and 2.01 the second shares the first's bend, so they stay 0.5 % apart. A
        // ratio below the previous one shares it too.
        if (partial.ratio > before * 1.02f) bend = change();  // pairs that are slightly detuned keep their distance
        before = partial.ratio;
        partial.ratio *= bend;
        partial.volume *= change();
        // 0 stays 0 and so still means the layer's decay.
        partial.decay *= change();
    }
    return partials;
}

void PlayLayer(const SoundRecipe& recipe, const SoundLayer& layer, uint64_t seed, Track& track) {
    RandomSource random(seed);
    // Drawn once per layer, so all notes of a melody have the same timbre. The order of the draws
    // matters: swapping these lines would change existing sounds.
    const std::vector<Hit> hits = HitsOf(layer, random);
    const std::vector<Partial> partials = PartialsOf(layer, random);
    const auto play = [&](double time, float volume, double pitch) {
        for (const Hit& hit : hits) {
            const double bend = static_cast<double>(hit.pitch * recipe.tune),
                         notePitch = pitch > 0 ? pitch : static_cast<double>(layer.pitch);
            const Note note{layer,
                            track,
                            static_cast<size_t>(std::lround((time + static_cast<double>(hit.time) / 1000) * Rate)),
                            volume * hit.volume,
                            notePitch * bend,
                            static_cast<double>(layer.slideTo) * bend};
            if (note.start >= track.samples.size() && !track.isLoop) continue;
            // A new seed for each hit, or repeated noise would sound like one recorded hit.
            if (layer.wave == Wave::Noise) note.PlayNoise(++seed);
            else
                for (const Partial& partial : partials) note.PlayTone(partial);
        }
    };
    if (layer.notes.empty()) play(0, 1, 0);
    else if (recipe.tempo <= 0) throw FormatError("Notes need a tempo");
    else Score(recipe).ForEachNote(layer, play);
    Apply(layer, track);
}

/// Normalises the level with soft clipping, and trims silence at the end.
void Finish(const SoundRecipe& recipe, std::vector<Track>& channels) {
    float peak = 0;
    double squares = 0;
    for (const Track& channel : channels) {
        peak = std::max(peak, channel.Peak());
        for (const float sample : channel.samples) squares += static_cast<double>(sample * sample);
    }
    const auto rms = static_cast<float>(std::sqrt(squares / static_cast<double>(channels.size() * channels[0].samples.size())));
    const float gain = recipe.rms ? FromDecibels(*recipe.rms) / rms : FromDecibels(recipe.peak.value_or(-6)) / peak;
    if (!(peak * gain > Inaudible)) throw FormatError("The sound is silent");  // also true for NaN, without any samples
    constexpr float knee = 0.7f;
    for (Track& channel : channels)
        for (float& sample : channel.samples) {
            sample *= gain;
            const float over = std::abs(sample) - knee;
            // Clips only if the peak would pass the ceiling. Up to 0.7 a sample stays as it is;
            // above, the rest is squeezed into the 0.19 below the ceiling, so 1.0 becomes about
            // 0.87.
            if (peak * gain > Ceiling && over > 0)
                sample = std::copysign(knee + (Ceiling - knee) * std::tanh(over / (Ceiling - knee)), sample);
        }
    // Trimming or fading a loop would break its seam.
    if (recipe.loop) return;
    size_t end = 0;
    for (const Track& channel : channels)
        for (size_t i = 0; i < channel.samples.size(); ++i)
            if (std::abs(channel.samples[i]) > Inaudible) end = std::max(end, i + 1);
    // The last 8 ms, or the whole of a shorter sound, fade down to exactly 0, since a sudden cut
    // would click.
    const size_t fade = std::min<size_t>(end, static_cast<size_t>(0.008 * Rate));
    for (Track& channel : channels) {
        channel.samples.resize(end);
        for (size_t i = 0; i < fade; ++i) channel.samples[end - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
    }
}

}  // namespace

std::unique_ptr<AudioClip> Synthesizer::Render(const SoundRecipe& recipe) {
    if (recipe.layers.empty()) throw FormatError("A sound needs a layer");
    const double length = recipe.length > 0  ? static_cast<double>(recipe.length)
                          : recipe.tempo > 0 ? Score(recipe).Length()
                                             : LengthOf(recipe);
    if (!(length <= MaxLength)) throw FormatError(fmt::format("The sound would be {:.0f} seconds long", length));
    const bool isStereo = std::any_of(recipe.layers.begin(), recipe.layers.end(), [](const SoundLayer& layer) { return layer.pan != 0; });
    const Track empty{std::vector<float>(static_cast<size_t>(std::lround(length * Rate))), recipe.loop};
    std::vector<Track> channels(isStereo ? 2 : 1, empty);
    // Each sound has its own seed, so that no two are alike.
    uint64_t seed = 0x9E37'79B9'7F4A'7C15u;
    // A hash of the path: the sound stays the same from build to build, but changes if the recipe
    // is moved.
    for (const char each : recipe.Path()) seed = (seed ^ static_cast<unsigned char>(each)) * 0x100'0000'01B3u;
    for (const SoundLayer& layer : recipe.layers) {
        Track track = empty;
        // The wide gap keeps the seeds that PlayLayer counts up for its noise apart from the next
        // layer's.
        PlayLayer(recipe, layer, seed += 1'000'003, track);
        for (size_t channel = 0; channel < channels.size(); ++channel) {
            // Pan lowers the far side and leaves the near one at full volume: 0.5 gives 0.5 left
            // and 1 right.
            const float share = layer.volume * std::min(1.0f, channel == 0 ? 1 - layer.pan : 1 + layer.pan);
            for (size_t i = 0; i < track.samples.size(); ++i) channels[channel].samples[i] += share * track.samples[i];
        }
    }
    for (size_t channel = 0; channel < channels.size(); ++channel) {
        Apply(recipe.filters, channels[channel]);
        if (recipe.reverb > 0) AddReverb(recipe.reverb, static_cast<int>(channel), channels[channel]);
    }
    Finish(recipe, channels);

    std::vector<int16_t> samples;
    samples.reserve(channels.size() * channels[0].samples.size());
    // Left and right alternate. Finish keeps the samples within the ceiling of 0.89, so the
    // conversion to 16 bits can't overflow.
    for (size_t i = 0; i < channels[0].samples.size(); ++i)
        for (const Track& channel : channels) samples.push_back(static_cast<int16_t>(std::lround(channel.samples[i] * 32767)));
    return std::make_unique<AudioClip>(std::move(samples), static_cast<int>(channels.size()));
}

}  // namespace Engine
