#pragma once
#include <filesystem>
#include <optional>

#include "engine/audio/AudioClip.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

enum class Wave { Sine, Triangle, Saw, Square, Noise };
REFLECT_ENUM(Wave, Sine, Triangle, Saw, Square, Noise)

/// One of the frequencies that make up a tone. In JSON a factor on the pitch, or [ratio, volume, decay].
struct Partial {
    float ratio = 1;
    float volume = 1;
    float decay = 0;  // ms; 0: like the layer's

    static bool ReadShorthand(const Json& json, Partial& partial);
    REFLECT_RECORD(Partial, ratio, volume, decay)
};

/// A time at which a layer is played. In JSON a time, or [time, volume, pitch].
struct Hit {
    float time = 0;  // ms
    float volume = 1;
    float pitch = 1;  // factor on the layer's pitch

    static bool ReadShorthand(const Json& json, Hit& hit);
    REFLECT_RECORD(Hit, time, volume, pitch)
};

/// Random hits: dense and loud at first, then fewer and softer. In JSON [count, length, octaves].
struct Scatter {
    int count = 0;
    float length = 300;  // ms until the last one
    float octaves = 0;   // maximum deviation from the pitch, up and down

    static bool ReadShorthand(const Json& json, Scatter& scatter);
    REFLECT_RECORD(Scatter, count, length, octaves)
};

/// Periodic change of volume. In JSON [rate, depth].
struct Tremolo {
    float rate = 5;      // per second
    float depth = 0.2f;  // 0 to 1

    static bool ReadShorthand(const Json& json, Tremolo& tremolo);
    REFLECT_RECORD(Tremolo, rate, depth)
};

/// Effects in the order in which they are applied.
struct SoundFilters {
    std::vector<Tremolo> tremolo;
    float drive = 0;     // saturation: 1 is warm, 4 rough
    float highPass = 0;  // cut-off frequency in Hz; 0: no filter
    float lowPass = 0;

    REFLECT_RECORD(SoundFilters, tremolo, drive, highPass, lowPass)
};

/// One instrument of a sound: a tone or noise with an envelope, played once or many times.
struct SoundLayer : SoundFilters {
    Wave wave = Wave::Sine;
    float pitch = 440;    // Hz; for noise the centre of its band, or 0 for all frequencies
    float slideTo = 0;    // pitch at the end, in Hz; 0: constant pitch
    float slide = 0;      // ms until it is almost there; 0: as long as the decay
    float bandwidth = 1;  // of noise, in octaves
    std::vector<Partial> partials;

    float volume = 1;
    float pan = 0;     // -1 (left) to 1
    float attack = 2;  // ms
    float hold = 0;    // ms between attack and decay
    float decay = 0;   // ms down to -26 dB; 0: it doesn't decay
    std::vector<Hit> hits;
    Scatter scatter;      // starts at the first hit
    float variation = 0;  // random deviation of the partials, different in each sound; 0.1 is subtle

    /// For music: the notes of each part, by its name; "*" is for all others. `form` selects the part for each
    /// section of the score, if it differs from the recipe's: "-A-A" pauses in two sections.
    OrderedMap<std::string, std::string> notes;
    std::string form;
    int octave = 0;  // transposes the notes

    REFLECT(SoundLayer, SoundFilters, wave, pitch, slideTo, slide, bandwidth, partials, volume, pan, attack, hold, decay, hits, scatter,
            variation, notes, form, octave)
};

/// A description of a sound, which the build synthesises. It can be used wherever a clip is expected. After a
/// change it is synthesised again when it is loaded, without a build.
///
///     { "class": "Engine.SoundRecipe", "peak": -14,
///       "layers": [ { "pitch": 1568, "partials": [1, [2.76, 0.4, 90]], "decay": 180, "hits": [0, [70, 1, 1.12]] } ] }
///
/// With a tempo it is music. `form` lists its sections, `chords` has one chord for each bar of a section. Notes
/// are written with eight characters per bar; a part that is shorter than its section is repeated:
///     c to b, C to B   notes of the octaves 4 and 5        1 3 5 8   notes of the bar's chord
///     x X              a soft or loud hit at the layer's pitch
///     (ceg)            notes played together               .         no new note
/// Chords are major or minor. For a key with flats, write the music in another one and transpose it with `tune`.
class SoundRecipe final : public Asset {
public:
    /// Another recipe to start from. This one's layers are added to it; its filters, reverb and score are used.
    Ref<SoundRecipe> variantOf;
    float tune = 1;     // factor on all pitches
    float length = 0;   // seconds; 0: until it is silent
    bool loop = false;  // the end continues seamlessly at the beginning
    std::vector<SoundLayer> layers;
    SoundFilters filters;       // for all layers together
    float reverb = 0;           // volume of the reverberation
    std::optional<float> peak;  // normalises the peak level, in dBFS; by default to -6
    std::optional<float> rms;   // normalises the average level instead

    float tempo = 0;                              // quarter notes per minute
    float swing = 0;                              // delay of every second eighth note, as a fraction of it
    std::string sharps;                           // notes played a semitone higher than written, like "FC"
    std::string form;                             // the sections in order, like "AABA"
    OrderedMap<std::string, std::string> chords;  // for each section, like "G Em C D"

    /// The file that the build created, or a newly synthesised clip if the recipe has changed since.
    AudioClip& Clip();
    /// The recipe's files; if one is newer than the built file, that is outdated.
    std::vector<std::filesystem::path> Sources() const;

protected:
    void OnLoaded() override;

private:
    std::unique_ptr<AudioClip> clip;

    REFLECT(SoundRecipe, Asset, variantOf, tune, length, loop, layers, filters, reverb, peak, rms, tempo, swing, sharps, form, chords)
};

}  // namespace Engine
