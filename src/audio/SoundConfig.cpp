/*
 * Registers a converter that wraps a loaded clip or recipe in a SoundConfig, and keeps it in a
 * table so that the same object yields the same config while it is alive.
 */
#include "audio/SoundConfig.h"

#include <unordered_map>

#include "engine/audio/SoundRecipe.h"
#include "engine/resources/Resources.h"

namespace Modules::General {

using namespace Engine;

static const Resources::Converter converter(&TypeOf<SoundConfig>, [](Object& loaded) -> Object* {
    auto* recipe = dynamic_cast<SoundRecipe*>(&loaded);
    AudioClip* clip = recipe ? Resources::Load<AudioClip>(recipe->Path()) : dynamic_cast<AudioClip*>(&loaded);
    // Reached for objects of another type and for recipes whose clip can't be loaded.
    if (!clip) return nullptr;
    static auto* configs = new std::unordered_map<LifeToken, std::unique_ptr<SoundConfig>>();
    // Frees the configs of objects that are gone; nothing else removes them.
    std::erase_if(*configs, [](const auto& each) { return !each.first.IsAlive(); });
    std::unique_ptr<SoundConfig>& config = (*configs)[loaded.Life()];
    if (!config) {
        config = std::make_unique<SoundConfig>();
        config->clip = clip;
        config->loop = recipe && recipe->loop;
    }
    return config.get();
});

}  // namespace Modules::General
