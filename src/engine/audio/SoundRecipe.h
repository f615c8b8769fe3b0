#pragma once
#include <filesystem>
#include <optional>

#include "engine/audio/AudioClip.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

/// For noise, pitch is the centre of the band that remains; 0 leaves all of it.
enum class Wave { Sine, Triangle, Saw, Square, Noise };
REFLECT_ENUM(Wave, Sine, Triangle, Saw, Square, Noise)

/// One of the tones that sound together. In JSON a ratio to the pitch, or [ratio, volume, fall].
struct Partial {
    float ratio = 1;
    float volume = 1;
    float fall = 0;  // ms; 0: as the layer's

    static bool ReadShorthand(const Json& json, Partial& partial);
    REFLECT_RECORD(Partial, ratio, volume, fall)
};

/// One strike of a layer. In JSON a time, or [time, volume, pitch].
struct Hit {
    float time = 0;  // ms
    float volume = 1;
    float pitch = 1;  // factor on the layer's pitch

    static bool ReadShorthand(const Json& json, Hit& hit);
    REFLECT_RECORD(Hit, time, volume, pitch)
};

/// Random hits, different in each sound: dense and loud at first, then fewer. In JSON [count, length, octaves].
struct Scatter {
    int count = 0;
    float length = 300;  // ms until the last one
    float octaves = 0;   // how far their pitches spread up and down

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
    float highPass = 0;  // Hz; 0: none
    float lowPass = 0;

    REFLECT_RECORD(SoundFilters, tremolo, drive, highPass, lowPass)
};

/// One instrument of a sound: a tone or noise that is struck, once or many times.
struct SoundLayer : SoundFilters {
    Wave wave = Wave::Sine;
    float pitch = 440;  // Hz
    float slideTo = 0;  // Hz; 0: it keeps its pitch
    float slide = 0;    // ms until it is nearly there; 0: as long as it falls
    float width = 1;    // of the band that is left of noise, in octaves
    std::vector<Partial> partials;

    float volume = 1;
    float pan = 0;     // from -1, left, to 1
    float attack = 2;  // ms
    float hold = 0;    // ms before it falls
    float fall = 0;    // ms down to -26 dB; 0: it lasts
    std::vector<Hit> hits;
    Scatter scatter;  // from the first hit on
    float vary = 0;   // how much its partials differ from sound to sound: 0.1 is a little

    /// Its part in each section of the score, and whether it plays there: "-A-A" leaves two out.
    OrderedMap<std::string, std::string> notes;
    std::string form;
    int octave = 0;  // up or down from the notes

    REFLECT(SoundLayer, SoundFilters, wave, pitch, slideTo, slide, width, partials, volume, pan, attack, hold, fall, hits, scatter, vary,
            notes, form, octave)
};

/// A sound in words and numbers, written once and synthesised by the build. It serves wherever a clip is
/// asked for; after a change it is made anew when it is loaded, without a build.
///
///     { "class": "Engine.SoundRecipe", "peak": -14,
///       "layers": [ { "pitch": 1568, "partials": [1, [2.76, 0.4, 90]], "fall": 180, "hits": [0, [70, 1, 1.12]] } ] }
///
/// With a tempo it is music. The chords of each section give its bars; the form says which sections follow
/// each other. A part has eight characters a bar, and begins anew where it is shorter than its section:
///     c to b, C to B   notes of the octaves 4 and 5        1 3 5 8   notes of the bar's chord
///     x X              a hit, soft or full                  ( )       sound together
///     .                nothing new
class SoundRecipe final : public Asset {
public:
    /// Another sound that this one differs from: it takes over all that is written there.
    Ref<SoundRecipe> variantOf;
    float tune = 1;     // all pitches times this
    float length = 0;   // seconds; 0: until it is silent
    bool loop = false;  // the end runs into the beginning
    std::vector<SoundLayer> layers;
    SoundFilters filters;       // for all layers together
    float room = 0;             // how much of it comes back from the walls
    std::optional<float> peak;  // highest level, dBFS
    std::optional<float> rms;   // or the level on the whole

    float tempo = 0;                              // quarters a minute
    float late = 0;                               // how much of an eighth the off-beats wait
    std::string sharps;                           // notes half a tone higher than written
    std::string form;                             // "AABA"
    OrderedMap<std::string, std::string> chords;  // "G Em C D"

    /// The sound itself: what the build has made of the recipe, unless that has changed since.
    AudioClip& Clip();
    /// Files whose change makes the built sound old.
    std::vector<std::filesystem::path> Sources() const;

protected:
    void OnLoaded() override;

private:
    std::unique_ptr<AudioClip> clip;

    REFLECT(SoundRecipe, Asset, variantOf, tune, length, loop, layers, filters, room, peak, rms, tempo, late, sharps, form, chords)
};

}  // namespace Engine
