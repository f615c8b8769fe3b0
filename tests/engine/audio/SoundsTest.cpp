/*
 * Examines generated sounds by their samples: their level, their ends and the frequencies in them.
 * One test loads all recipes of the project, measures each and draws those that aren't variants on
 * a sheet for people to look at, with a table of levels beside it. The others write small recipes
 * of their own, to check when baked files are renewed and which notes a score plays. Both the
 * sheet and the pitch checks rest on Spectrum, a Fourier transform of a short window of samples.
 */
#include <algorithm>
#include <numbers>

#include "engine/EngineTest.h"
#include "engine/audio/SoundRecipe.h"
#include "engine/base/Text.h"
#include "engine/render/Texture.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

#include "Places.h"  // written by the build

using namespace Engine;

namespace {

// The lower limit keeps the logarithm finite: silence becomes -120 dB. Full scale is 0 dB.
float ToDecibels(double level) { return static_cast<float>(20 * std::log10(std::max(level, 1e-6))); }

/// From -1 to 1; stereo channels are interleaved.
std::vector<float> SamplesOf(const AudioClip& clip) {
    std::vector<float> samples;
    for (const int16_t sample : clip.Samples()) samples.push_back(static_cast<float>(sample) / 32768);
    return samples;
}

std::vector<float> LeftOf(const AudioClip& clip) {
    std::vector<float> samples = SamplesOf(clip);
    const auto sides = static_cast<size_t>(clip.Channels());
    // Works in place, since the index read is never below the one written.
    for (size_t i = 0; i < clip.FrameCount(); ++i) samples[i] = samples[i * sides];
    samples.resize(clip.FrameCount());
    return samples;
}

float Peak(const std::vector<float>& samples) {
    float peak = 0;
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
    return ToDecibels(static_cast<double>(peak));
}

// Needs at least one sample, as it divides by their number.
float Rms(const std::vector<float>& samples) {
    double squares = 0;
    for (const float sample : samples) squares += static_cast<double>(sample * sample);
    return ToDecibels(std::sqrt(squares / static_cast<double>(samples.size())));
}

/// The level of each frequency around a sample, in steps of OutputRate / Size.
constexpr size_t Size = 2048;
// A radix-2 Fourier transform of Size samples centred on `middle`, which counts samples in one
// channel. Size must be a power of two.
std::vector<float> Spectrum(const std::vector<float>& samples, size_t middle) {
    struct Turn {
        float x, y;
    };
    // Points on the unit circle, computed once. They serve both as the window's cosine and as the
    // factors of the transform.
    static const std::vector<Turn> turns = [] {
        std::vector<Turn> list;
        for (size_t i = 0; i < Size; ++i) {
            const double angle = -2 * std::numbers::pi * static_cast<double>(i) / Size;
            list.push_back({static_cast<float>(std::cos(angle)), static_cast<float>(std::sin(angle))});
        }
        return list;
    }();
    std::vector<Turn> values(Size);
    for (size_t i = 0, opposite = 0; i < Size; ++i) {
        const size_t at = middle + i;
        // The comparison comes before the subtraction because the indices are unsigned. Places
        // outside the sound stay zero, so `middle` may lie at either end. The window fades to zero
        // at its edges, which keeps the cut from spreading over all frequencies.
        if (at >= Size / 2 && at - Size / 2 < samples.size()) values[opposite] = {samples[at - Size / 2] * (0.5f - 0.5f * turns[i].x), 0};
        // Adds one with the carry running from the highest bit down: 0, 1024, 512, 1536 and so on.
        size_t bit = Size / 2;  // counts in bit-reversed order
        for (; opposite & bit; bit /= 2) opposite ^= bit;
        opposite |= bit;
    }
    // Joins pairs of finished transforms of length `half` into ones of twice the length, in 11
    // passes from 1 to 1024.
    for (size_t half = 1; half < Size; half *= 2)
        for (size_t start = 0; start < Size; start += 2 * half)
            for (size_t k = 0; k < half; ++k) {
                // Picks the angle for the current length from the one table: the last pass uses
                // each entry of its first half, the pass before it every second one.
                const Turn turn = turns[k * (Size / 2 / half)], value = values[start + k + half];
                const Turn other{turn.x * value.x - turn.y * value.y, turn.x * value.y + turn.y * value.x};
                Turn& first = values[start + k];
                // The second value is written first, since it still needs the old `first`.
                values[start + k + half] = {first.x - other.x, first.y - other.y};
                first = {first.x + other.x, first.y + other.y};
            }
    // For real input the upper half only mirrors the lower one.
    std::vector<float> levels(Size / 2);
    for (size_t i = 0; i < levels.size(); ++i)
        levels[i] = ToDecibels(static_cast<double>(std::hypot(values[i].x, values[i].y)) / (Size / 4));
    return levels;
}

/// An image of all sounds, each with its spectrogram from 40 Hz to 16 kHz and its waveform.
class Sheet {
public:
    static constexpr int Width = 180, Height = 130, Columns = 10;

    // Rounds up, so 11 sounds take 2 rows. The image is allocated here and doesn't grow, so
    // `count` must cover all calls of Add.
    explicit Sheet(size_t count) : rows(static_cast<int>(count + Columns - 1) / Columns) {
        pixels.assign(static_cast<size_t>(Width * Columns * Height * rows * 4), 255);
    }

    void Add(const std::vector<float>& samples) {
        const int left = index % Columns * Width, top = index / Columns * Height;
        ++index;
        for (int x = 0; x < Width - 4; ++x) {
            // The first sample of a column. Column Width - 4 gives the end of the sound, so the
            // last column's range is complete.
            const auto part = [&](int column) { return static_cast<size_t>(column) * samples.size() / (Width - 4); };
            const std::vector<float> levels = Spectrum(samples, part(x));
            for (int y = 0; y < 96; ++y) {
                // Equal steps in pitch: the bottom row is 40 Hz and the top one 40 * 400 = 16000
                // Hz.
                const float frequency = 40 * std::pow(400.0f, static_cast<float>(95 - y) / 95);
                const float level = levels[static_cast<size_t>(frequency / AudioClip::OutputRate * Size)];
                // Black is -90 dB or less, and -10 dB is the brightest.
                const float light = std::clamp((level + 90) / 80, 0.0f, 1.0f);
                Set(left + x, top + y, {light, light * light, 0.25f + 0.3f * light - 0.5f * light * light});
            }
            float most = 0;
            for (size_t i = part(x); i < part(x + 1); ++i) most = std::max(most, std::abs(samples[i]));
            for (int y = 0; y < 28; ++y)
                Set(left + x, top + 97 + y,
                    std::abs(static_cast<float>(y) - 13.5f) <= most * 14 ? Color::Hex(0x2E6FD0) : Color::Hex(0xE8EEF9));
        }
    }

    void Save(const std::string& name) const {
        std::filesystem::create_directories(BINARY_DIR "/../pictures");
        WritePng(BINARY_DIR "/../pictures/" + name, Width * Columns, Height * rows, pixels.data());
    }

private:
    void Set(int x, int y, const Color& color) {
        const int row = Height * rows - 1 - y;  // from the bottom up
        uint8_t* pixel = &pixels[static_cast<size_t>((row * Width * Columns + x) * 4)];
        // Leaves the fourth byte at the 255 of the constructor, so pixels stay opaque.
        for (const float part : {color.r, color.g, color.b}) *pixel++ = static_cast<uint8_t>(std::clamp(part, 0.0f, 1.0f) * 255);
    }

    int rows, index = 0;
    std::vector<uint8_t> pixels;
};

}  // namespace

// After a change, look at build/pictures/sounds.png.
TEST_F(EngineTest, SoundsHaveExpectedLevelsAndNoClicks) {
    std::vector<SoundRecipe*> recipes;
    for (const std::string& path : Resources::List("Sounds"))
        if (auto* recipe = Resources::Load<SoundRecipe>(path)) recipes.push_back(recipe);
    // Variants are measured like the others but get no place on the sheet.
    const auto isOwn = [](const SoundRecipe* recipe) { return !recipe->variantOf; };
    Sheet sheet(static_cast<size_t>(std::count_if(recipes.begin(), recipes.end(), isOwn)));
    std::string table;
    for (SoundRecipe* recipe : recipes) {
        SCOPED_TRACE(recipe->Path());
        const auto* clip = Resources::Load<AudioClip>(recipe->Path());
        ASSERT_TRUE(clip);
        const std::vector<float> samples = SamplesOf(*clip);
        if (isOwn(recipe)) sheet.Add(LeftOf(*clip));
        table += fmt::format("{:28} {:6.2f} s  peak {:6.1f}  rms {:6.1f}\n", recipe->Name(), clip->Length(), Peak(samples), Rms(samples));
        EXPECT_LT(Peak(samples), -0.9f);
        // A recipe that sets `rms` is held to that level, otherwise to its peak, or to -6 dB if it
        // gives none.
        if (recipe->rms) EXPECT_NEAR(Rms(samples), *recipe->rms, 0.5);
        else EXPECT_NEAR(Peak(samples), recipe->peak.value_or(-6), 0.5);

        // A click is a jump that is larger than the sound's usual changes.
        const auto sides = static_cast<size_t>(clip->Channels());
        // For sounds that don't loop this limit stays, so both ends must be almost equal. A loop
        // is allowed the largest step between neighbouring samples found near its start.
        float usual = 0.002f;
        if (recipe->loop)
            for (size_t i = sides; i < 4000; ++i) usual = std::max(usual, std::abs(samples[i] - samples[i - sides]));
        // A loop goes from its last sample straight to its first, so that step is compared here,
        // on the left channel.
        EXPECT_LE(std::abs(samples.front() - samples[samples.size() - sides]), usual * 1.1f);
    }
    sheet.Save("sounds.png");
    Files::WriteText(BINARY_DIR "/../pictures/sounds.txt", table);
}

TEST_F(EngineTest, SoundsAreRebuiltWhenTheirRecipeChanges) {
    const std::string recipe = R"({ "class": "Engine.SoundRecipe", "layers": [ { "pitch": 1000, "decay": 100 } ] })";
    WriteContent("Sounds/test.json", recipe);
    const auto load = [&] {
        Resources::SetFolders({Folder(), Folder() / "built"});
        return Resources::Load<AudioClip>("Sounds/test");
    };
    const auto bake = [&] {
        // Leaves out the project's own content, so that just the test's sound is baked.
        Resources::SetFolders({Folder()});
        return Baking(SOURCE_DIR, Folder() / "built").Run();
    };
    const auto pitchOf = [](const AudioClip& clip) {
        const std::vector<float> levels = Spectrum(SamplesOf(clip), 1500);
        // The result is a multiple of OutputRate / Size, hence the wide tolerances below.
        return static_cast<float>(std::max_element(levels.begin(), levels.end()) - levels.begin()) * AudioClip::OutputRate / Size;
    };
    // A built file without a recipe, which baking has to remove.
    WriteContent("built/Sounds/forgotten.wav", "");
    ASSERT_TRUE(bake());
    EXPECT_FALSE(std::filesystem::exists(Folder() / "built/Sounds/forgotten.wav"));
    const std::filesystem::path built = Folder() / "built/Sounds/test.wav";
    const auto made = std::filesystem::last_write_time(built);
    ASSERT_TRUE(bake());
    EXPECT_EQ(std::filesystem::last_write_time(built), made) << "nothing has changed";
    EXPECT_NEAR(pitchOf(*load()), 1000, 25);
    EXPECT_EQ(load()->Name(), "test");

    WriteContent("Sounds/test.json", ReplaceAll(recipe, "1000", "2000"));
    // Set explicitly, because both files may be written so quickly that their times would not
    // differ.
    std::filesystem::last_write_time(Folder() / "Sounds/test.json", made + std::chrono::seconds(1));
    // There was no second bake: loading itself must notice that the recipe is newer than the built
    // file.
    EXPECT_NEAR(pitchOf(*load()), 2000, 25);
    WriteContent("Sounds/test.json", ReplaceAll(recipe, "1000", "\"high\""));
    // The one wrong value leads to two errors, and then to no clip at all.
    ExpectLog("Sounds/test: layers[0].pitch");
    ExpectLog("Sounds/test: A sound that doesn't fade needs a length");
    EXPECT_FALSE(load());
}

TEST_F(EngineTest, SoundRecipesPlayTheNotesOfTheirScore) {
    // A character lasts half a second here, so each part of eight takes 4 s. In A, `F` is the
    // fourth character and sounds at 1.5 s, raised by `sharps` to 739.99 Hz. In B, the digits
    // choose from the chord: 1 is its root E at 4 s, and 3 its third, G, at 5.5 s.
    WriteContent("Sounds/test.json", R"({ "class": "Engine.SoundRecipe", "tempo": 60, "form": "AB", "sharps": "F",
        "chords": { "A": "G", "B": "Em" },
        "layers": [ { "decay": 250, "notes": { "A": "a..F....", "B": "1..3...." } } ] })");
    const auto* clip = Resources::Load<AudioClip>("Sounds/test");
    ASSERT_TRUE(clip);
    const std::vector<float> samples = SamplesOf(*clip);
    const std::pair<double, double> notes[] = {{0, 440}, {1.5, 739.99}, {4, 329.63}, {5.5, 392}};
    for (const auto& [time, pitch] : notes) {
        // Looks slightly after the start, so that the window is filled by the note rather than by
        // the silence before it.
        const std::vector<float> levels = Spectrum(samples, static_cast<size_t>((time + 0.05) * AudioClip::OutputRate));
        const auto loudest = std::max_element(levels.begin(), levels.end()) - levels.begin();
        EXPECT_NEAR(static_cast<double>(loudest) * AudioClip::OutputRate / Size, pitch, 13) << time;
        EXPECT_LT(std::abs(samples[static_cast<size_t>((time + 0.45) * AudioClip::OutputRate)]), 0.01f) << "the note has faded out";
    }
}
