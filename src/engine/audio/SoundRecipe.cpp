/*
 * Reads sound recipes from JSON, merges a variant with its base, and turns recipes into clips. The
 * converter and the baking step are static objects: the first hands out a recipe's clip where a
 * clip is asked for, the second renders the recipes under Sounds into wave files. Clip looks for
 * such a file first and synthesises only if none is up to date, then keeps the result.
 */
#include "engine/audio/SoundRecipe.h"

#include <nlohmann/json.hpp>

#include "engine/audio/Synthesizer.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

/// Reads a number for the first field, or a list for all of them, which may be shorter.
bool ReadNumbers(const Json& json, std::initializer_list<float*> fields) {
    if (json.is_number()) {
        **fields.begin() = json.get<float>();
        return true;
    }
    if (!json.is_array()) return false;
    if (json.empty() || json.size() > fields.size()) throw FormatError(fmt::format(": 1 to {} numbers are expected", fields.size()));
    for (size_t i = 0; i < json.size(); ++i) {
        if (!json[i].is_number()) throw FormatError(fmt::format("[{}]: a number is expected", i));
        *fields.begin()[i] = json[i].get<float>();
    }
    return true;
}

/// Lets a recipe be loaded as a clip.
const Resources::Converter converter(&TypeOf<AudioClip>, [](Object& loaded) -> Object* {
    auto* recipe = dynamic_cast<SoundRecipe*>(&loaded);
    if (!recipe) return nullptr;
    try {
        return &recipe->Clip();
    } catch (const std::exception& error) {
        LogContentError(recipe->Path(), "", error);
        return nullptr;
    }
});

const Baking::Step baking([](Baking& baking) {
    for (const std::string& path : Resources::List("Sounds")) {
        auto* recipe = Resources::Load<SoundRecipe>(path);
        if (!recipe) continue;
        std::vector<std::filesystem::path> sources = recipe->Sources();
        sources.push_back(baking.SourceFolder() / "src/engine/audio/Synthesizer.cpp");
        // Renders anew instead of calling Clip, which could return a built file newer than the
        // recipes but older than the synthesiser.
        baking.Add(path + ".wav", std::move(sources),
                   [recipe](const std::filesystem::path& file) { Files::WriteText(file, Synthesizer::Render(*recipe)->ToWave()); });
    }
});

}  // namespace

bool Partial::ReadShorthand(const Json& json, Partial& partial) {
    return ReadNumbers(json, {&partial.ratio, &partial.volume, &partial.decay});
}
bool Hit::ReadShorthand(const Json& json, Hit& hit) { return ReadNumbers(json, {&hit.time, &hit.volume, &hit.pitch}); }
bool Scatter::ReadShorthand(const Json& json, Scatter& scatter) {
    float count = 0;
    if (!ReadNumbers(json, {&count, &scatter.length, &scatter.octaves})) return false;
    // Negated so that NaN fails too, and tested before the cast, which is undefined for values
    // outside int.
    if (!(count >= 0 && count <= 1000)) throw FormatError(": at most 1000 hits are allowed");
    scatter.count = static_cast<int>(count);
    return true;
}
bool Tremolo::ReadShorthand(const Json& json, Tremolo& tremolo) { return ReadNumbers(json, {&tremolo.rate, &tremolo.depth}); }

void SoundRecipe::OnLoaded() {
    if (!variantOf) return;
    for (const SoundRecipe* recipe = variantOf; recipe; recipe = recipe->variantOf)
        if (recipe == this) throw FormatError("variantOf: the sound is a variant of itself");
    const SoundRecipe& other = *variantOf;
    layers.insert(layers.begin(), other.layers.begin(), other.layers.end());
    tune *= other.tune;
    if (length == 0) length = other.length;
    // Taken as a pair, and only if the variant sets neither: an inherited rms would win over its
    // own peak when the level is normalised.
    if (!peak && !rms) peak = other.peak, rms = other.rms;
    // A variant can start to loop but can't undo its base's loop.
    loop = loop || other.loop;
    filters = other.filters;
    reverb = other.reverb;
    tempo = other.tempo, swing = other.swing, sharps = other.sharps, form = other.form, chords = other.chords;
}

std::vector<std::filesystem::path> SoundRecipe::Sources() const {
    std::vector<std::filesystem::path> sources;
    // Each base counts as well, because its values are merged into this recipe.
    for (const SoundRecipe* recipe = this; recipe; recipe = recipe->variantOf)
        if (auto file = Resources::FindFile(recipe->Path())) sources.push_back(*file);
    return sources;
}

// The recipe owns the clip and keeps it once it is made, so the reference lasts as long as the
// recipe.
AudioClip& SoundRecipe::Clip() {
    if (clip) return *clip;
    for (const std::filesystem::path& folder : Resources::Folders()) {
        const std::filesystem::path built = folder / (Path() + ".wav");
        // A recipe without a path can't have a built file, so it is synthesised.
        if (Path().empty() || !Baking::IsUpToDate(built, Sources())) continue;
        clip = AudioClip::FromFile(built);
        break;
    }
    if (!clip) clip = Synthesizer::Render(*this);
    clip->SetName(Name());
    return *clip;
}

}  // namespace Engine
